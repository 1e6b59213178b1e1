using Engine;

namespace Game.Tests;

public class EventManagerTests : IDisposable
{
    private readonly List<string> heard = [];

    public void Dispose() => DontDestroyMono.DestroyAll();

    [Fact]
    public void Listeners_run_in_order_with_the_same_record_and_only_for_their_event()
    {
        EventManager.StartListening("shout", param => heard.Add("first " + ((SimpleEventParam)param!).name));
        EventManager.StartListening("shout", param => heard.Add("second " + ((SimpleEventParam)param!).name));
        EventManager.StartListening("Shout", _ => heard.Add("another event"));

        EventManager.TriggerEvent("shout", new SimpleEventParam { name = "hello" });
        EventManager.TriggerEvent("nobody listens");

        Assert.Equal(["first hello", "second hello"], heard);
    }

    [Fact]
    public void A_listener_added_twice_and_stopped_once_still_runs_once()
    {
        EventManager.StartListening("shout", Hear);
        EventManager.StartListening("shout", Hear);
        EventManager.StopListening("shout", Hear);
        EventManager.TriggerEvent("shout");
        Assert.Equal(["heard"], heard);

        EventManager.StopListening("shout", Hear);
        EventManager.StopListening("shout", Hear);
        EventManager.TriggerEvent("shout");
        Assert.Equal(["heard"], heard);
    }

    [Fact]
    public void Listeners_that_come_and_go_during_an_event_count_from_the_next_one()
    {
        EventManager.StartListening("shout", ReplaceMyself);
        EventManager.StartListening("shout", _ => heard.Add("last"));

        EventManager.TriggerEvent("shout");
        Assert.Equal(["replaced", "last"], heard);

        heard.Clear();
        EventManager.TriggerEvent("shout");
        Assert.Equal(["last", "heard"], heard);

        void ReplaceMyself(ISimpleEventParam? param)
        {
            heard.Add("replaced");
            EventManager.StopListening("shout", ReplaceMyself);
            EventManager.StartListening("shout", Hear);
        }
    }

    [Fact]
    public void A_listener_that_fails_is_logged_and_the_others_run()
    {
        EventManager.StartListening("shout", _ => throw new InvalidOperationException("no voice"));
        EventManager.StartListening("shout", Hear);

        using var log = new LogLines();
        EventManager.TriggerEvent("shout");

        Assert.Equal(["heard"], heard);
        Assert.Contains("no voice", Assert.Single(log.Lines));
    }

    [Fact]
    public void A_restart_removes_all_listeners_and_stopping_afterwards_is_harmless()
    {
        EventManager.StartListening("shout", Hear);
        DontDestroyMono.DestroyAll();

        EventManager.StopListening("shout", Hear);
        Assert.Null(Scenes.Find<EventManager>());

        EventManager.TriggerEvent("shout");
        Assert.Empty(heard);
    }

    private void Hear(ISimpleEventParam? param) => heard.Add("heard");
}
