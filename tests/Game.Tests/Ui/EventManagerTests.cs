using Game.Ui;

namespace Game.Tests.Ui;

public class EventManagerTests : IDisposable
{
    private readonly List<string> heard = [];
    private readonly List<(string name, Action<ISimpleEventParam?> listener)> listening = [];

    public void Dispose()
    {
        foreach (var (name, listener) in listening) EventManager.StopListening(name, listener);
    }

    [Fact]
    public void Listeners_run_in_order_with_the_same_record_and_only_for_their_event()
    {
        Listen("shout", param => heard.Add("first " + ((SimpleEventParam)param!).name));
        Listen("shout", param => heard.Add("second " + ((SimpleEventParam)param!).name));
        Listen("Shout", _ => heard.Add("another event"));

        EventManager.TriggerEvent("shout", new SimpleEventParam { name = "hello" });
        EventManager.TriggerEvent("nobody listens");

        Assert.Equal(["first hello", "second hello"], heard);
    }

    [Fact]
    public void A_listener_added_twice_and_stopped_once_still_runs_once()
    {
        Listen("shout", Hear);
        Listen("shout", Hear);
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
        Listen("shout", ReplaceMyself);
        Listen("shout", _ => heard.Add("last"));

        EventManager.TriggerEvent("shout");
        Assert.Equal(["replaced", "last"], heard);

        heard.Clear();
        EventManager.TriggerEvent("shout");
        Assert.Equal(["last", "heard"], heard);

        void ReplaceMyself(ISimpleEventParam? param)
        {
            heard.Add("replaced");
            EventManager.StopListening("shout", ReplaceMyself);
            Listen("shout", Hear);
        }
    }

    [Fact]
    public void A_listener_that_fails_is_logged_and_the_others_run()
    {
        Listen("shout", _ => throw new InvalidOperationException("no voice"));
        Listen("shout", Hear);

        using var log = new LogLines();
        EventManager.TriggerEvent("shout");

        Assert.Equal(["heard"], heard);
        Assert.Contains("no voice", Assert.Single(log.Lines));
    }

    private void Hear(ISimpleEventParam? param) => heard.Add("heard");

    private void Listen(string name, Action<ISimpleEventParam?> listener)
    {
        listening.Add((name, listener));
        EventManager.StartListening(name, listener);
    }
}
