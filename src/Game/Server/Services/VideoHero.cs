using Engine;
using Engine.Animation;
using Game.Core;

namespace Game.Server.Services;

/// <summary>The player's own hero as an actor, standing on the node's origin.</summary>
public class VideoHero : Component
{
    protected override void OnCreate()
    {
        var hero = new Node("character", Node) { PivotY = 0.07f };
        hero.Add(new Model { Drawing = AppData.profileData.profile.skin == "gorvin_f" ? "models/gorvin_f" : "models/gorvin" });
        if (hero.Find("weapon_slot") is { } hand) new Node("weapon", hand).Add(new Model { Drawing = "models/items/weapon_club" });
    }
}
