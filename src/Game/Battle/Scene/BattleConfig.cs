namespace Game;

/// <summary>For development: a fight that needs no server.</summary>
public static class BattleConfig
{
    /// <summary>Holds both finished steps and the data to compute a fight, so it suits both kinds.</summary>
    public static string testDataBuffer = """
        {
          "gameId": "2", "gameType": "duel", "location": "castle", "allowDie": true, "win": true, "premium": 600,
          "bonus": "healing,lightning",
          "players": [
            { "name": "Zog", "hp": 1200, "skin": "gorvin", "country": "DE", "slots": {
              "weapon": ["weapon_alien", "electric"], "helmet": ["helmet_alien"], "chest": ["chest_alien"],
              "shield": ["shield_alien"], "gloves": ["gloves_alien"], "pants": ["pants_alien"], "boots": ["boots_alien"],
              "shoulders": ["shoulders_alien"] } },
            { "bot_name": "Bot.boss_alien", "hp": 1000, "skin": "boss_alien" }
          ],
          "timeline": [
            { "id": 1, "type": ["attack"], "hp": [-120], "skill": ["kick,physic"], "skill_prcnt": 100 },
            { "id": 2, "type": ["attack"], "hp": [-110], "skill": ["push,physic"], "skill_prcnt": 90 },
            { "id": 1, "type": ["attack", "crit"], "hp": [-160], "skill": ["crack,fire", "fire:2"], "skill_prcnt": 110 },
            { "id": 2, "type": ["attack"], "hp": [-90], "skill": ["uppercut,poison"], "skill_prcnt": 80, "debuff": "fire:-20" },
            { "id": 1, "type": ["attack", "dodge"], "hp": [0], "skill": ["rotate,physic"], "skill_prcnt": 100 },
            { "id": 2, "type": ["attack", "dodge"], "hp": [0], "skill": ["slash,ice"], "skill_prcnt": 100, "debuff": "fire:-20" },
            { "id": 1, "type": ["attack", "block"], "hp": [-70], "skill": ["slash,electric"], "skill_prcnt": 100 },
            { "id": 2, "type": ["attack", "crit:1"], "hp": [-130], "skill": ["horns,physic"], "skill_prcnt": 120 },
            { "id": 1, "type": ["attack", "vampire"], "hp": [-140, 40], "skill": ["kick,fire"], "skill_prcnt": 100 },
            { "id": 2, "type": ["attack", "block"], "hp": [-60], "skill": ["push,physic"], "skill_prcnt": 90 },
            { "id": 1, "type": ["attack"], "hp": [-150], "skill": ["roll,ice", "ice:2"], "skill_prcnt": 130 },
            { "id": 2, "type": ["attack", "reflect"], "hp": [-100, -15], "skill": ["slash,fire"], "skill_prcnt": 100 },
            { "id": 1, "type": ["attack", "crit:0"], "hp": [-170], "skill": ["shield_bash,poison"], "skill_prcnt": 110 },
            { "id": 2, "type": ["attack"], "hp": [-120], "skill": ["uppercut,electric"], "skill_prcnt": 100 },
            { "id": 1, "type": ["attack", "crit"], "hp": [-135], "skill": ["crack,physic"], "skill_prcnt": 110 }
          ],
          "players_arr": {
            "1": {
              "base_vars": { "health": 1200, "attack": 120 },
              "ext_vars": { "crit_chance": 25, "crit_damage": 40, "dodge": 10, "block": 10, "vampire": 10, "debuff": 25 },
              "skills": [["crack,fire", 110], ["kick,physic", 100], ["shield_bash,poison", 105], ["roll,ice", 115]] },
            "2": {
              "base_vars": { "health": 1000, "attack": 90 },
              "ext_vars": { "crit_chance": 15, "crit_damage": 30, "dodge": 5, "reflect": 10 },
              "skills": [["push,physic", 90], ["uppercut,electric", 100], ["slash,fire", 105]] }
          },
          "rewards": { "coins": 50, "expa": 10, "stars": 3, "bonus_coins": 25 }
        }
        """;
}
