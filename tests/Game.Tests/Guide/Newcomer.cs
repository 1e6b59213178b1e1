using Engine;

namespace Game.Tests;

/// <summary>
/// Somebody who has never played. Mostly he does what the game suggests, now and then whatever he sees; he dawdles, turns to
/// other windows, and once he closes the game in the middle and starts it again.
/// </summary>
internal sealed class Newcomer(Random random)
{
    /// <summary>What leads on, the best first; who doesn't know what to do goes back.</summary>
    private static readonly string[] ways = ["GuideButton", "ButtonConfirm", "Gorvin", "ButtonPlay", "ButtonWear", "ButtonNext", "ButtonCampaign", "Room", "Close", "Back"];

    /// <summary>Other heroes, other languages and the web are other tests' business.</summary>
    private static readonly string[] avoided = ["ButtonSettings", "ButtonFriends"];

    private int tapsToRestart = random.Next(20, 200);

    /// <summary>For whoever wants to know where he got stuck.</summary>
    public List<string> Diary { get; } = [];

    public void PlayOn()
    {
        if (tapsToRestart-- == 0)
        {
            Diary.Add("starts again");
            LocalStorageController.startSession();
            _ = Scenes.Load("MainScene");
        }
        else if (random.Next(30) == 0)
        {
            GameLoop.Pause(true);
            GameLoop.Frame(1);
            GameLoop.Pause(false);
        }
        else
        {
            Tap();
        }
        Wait(random.Next(12) == 0 ? 8 : random.NextDouble() * 2);
    }

    private void Tap()
    {
        var seen = Scenes.Root.FindAllBelow<Button>().Where(static button => button.IsWorking && Pointer.Find(button.Node.WorldPosition) == button && !avoided.Contains(button.Node.Name)).ToList();
        if (seen.Count == 0) return;
        var level = PopupManager.Instance.GetPopup<CampaignController>()?.currentCampaignItem?.id;
        var next = ways.Prepend(level).Select(name => seen.Find(button => button.Node.Name == name)).FirstOrDefault(static button => button != null);
        if (next == null || random.Next(5) == 0) next = seen[random.Next(seen.Count)];
        Diary.Add(next.Node.Name);
        if (PopupManager.Instance.GetPopup<SelectNickPopup>()?.nickInput.field is { Text: "" } nick) nick.Type("Zog");
        Pointer.Press(next.Node.WorldPosition);
        Pointer.Release(next.Node.WorldPosition);
    }

    private static void Wait(double seconds)
    {
        for (var end = Time.Real + seconds; Time.Real < end; Thread.Yield())
            GameLoop.Frame(ScreenLock.Instance is { screenLocker.Active: true } ? 0 : 1 / 20.0);
    }
}
