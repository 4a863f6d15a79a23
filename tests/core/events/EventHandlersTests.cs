/*
 * Tests the table that maps event types to callbacks, without a dispatcher around it. Listeners
 * append their names to a shared list as they are called, so the list shows order, omissions and
 * repetitions. The rules covered are the calling order, changes made to the table in the middle of
 * a dispatch, weakly held listeners and the types that are accepted. A headless game is started
 * only where the log is read.
 */
using vrk.testing;

namespace vrk.core.tests.events;

public sealed class EventHandlersTests
{
    private static int staticCalls;

    private readonly EventHandlers handlers = new();
    private readonly List<string> calls = [];

    [Fact]
    public void Listeners_AreCalledByClassThenLastAddedFirst()
    {
        var (a, b, c) = (new Listener("a", calls), new Listener("b", calls), new Listener("c", calls));
        add<VRKEvent>(c);
        add<Special>(a);
        add<Special>(b);
        // Adding a again is ignored and does not move it either. Had it moved, the order below
        // would be "a without", "a", "b", "c".
        add<Special>(a);
        handlers.AddHandler(typeof(Special), a.OnAnything, withParam: false);

        Assert.True(handlers.DispatchEvent(new Special()));
        Assert.Equal(["a without", "b", "a", "c"], calls);

        calls.Clear();
        // Listeners of a derived type are not called for the base type, so only c hears this one.
        Assert.True(handlers.DispatchEvent(new VRKEvent()));
        Assert.Equal(["c"], calls);
    }

    /// <summary>Of a, b, c, d, e the middle one changes the table when it is called.</summary>
    [Theory]
    [InlineData("removes itself", "e d c b a")]
    [InlineData("removes an earlier one", "e d c a")]
    [InlineData("removes the one before it and a later one", "e d c a")]
    [InlineData("adds one", "e d c b a")]
    [InlineData("clears all", "e d c")]
    [InlineData("fails", "e d c b a")]
    [InlineData("raises the event again", "e d c e d c b a b a")]
    public void Changes_WhileCallingLeaveTheOthersAlone(string change, string expected)
    {
        using var game = new HeadlessGame();
        var listeners = "abcde".Select(name => new Listener(name.ToString(), calls)).ToList();
        var added = new Listener("x", calls);
        listeners.ForEach(add<Special>);
        var times = 0;

        // Calls run from e down to a, so c acts when e and d are done and b and a are still due. A
        // removed b is skipped at once, while the added x has to wait for the next dispatch.
        listeners[2].Does = () =>
        {
            switch (change)
            {
                case "removes itself": remove(listeners[2]); break;
                case "removes an earlier one": remove(listeners[1]); break;
                case "removes the one before it and a later one": remove(listeners[1]); remove(listeners[4]); break;
                case "adds one": add<Special>(added); break;
                case "clears all": handlers.Clear(); break;
                case "fails": throw new FormatException("on purpose");
                // The counter lets c raise the event only once. The outer run gives e d c, the
                // nested one e d c b a, and then the outer one finishes with b a.
                case "raises the event again" when times++ == 0: handlers.DispatchEvent(new Special()); break;
            }
        };

        handlers.DispatchEvent(new Special());

        Assert.Equal(expected, string.Join(' ', calls));
        Assert.Equal(change == "fails" ? ["Exception: FormatException: on purpose"] : [], game.Log);
    }

    [Fact]
    public void RemoveHandler_TellsHowManyTypesAreLeft()
    {
        var listener = new Listener("a", calls);
        add<Special>(listener);
        add<VRKEvent>(listener);

        // OnAnything was never added, so nothing is removed and both types remain. The next call
        // removes the last listener of Special, which leaves one.
        Assert.Equal(2, handlers.RemoveHandler(typeof(Special), listener.OnAnything, withParam: false));
        Assert.Equal(1, remove(listener));
        Assert.Throws<InvalidOperationException>(() => handlers.RemoveHandler(typeof(IVersionedModel), listener.OnAnything, false));
        Assert.Equal(
            "Interface types are not valid for events",
            Assert.Throws<InvalidOperationException>(() => handlers.AddHandler(typeof(IVersionedModel), listener.OnAnything, false)).Message);
    }

    [Fact]
    public void Listener_LivesAsLongAsItsObject()
    {
        using var game = new HeadlessGame();
        var living = new Listener("living", calls);
        // The listener is created in a method of its own so that no local variable here keeps it
        // alive through the collection.
        addForgotten();
        add<Special>(living);
        // A static callback has no target that could be collected, so it stays registered.
        handlers.AddHandler(typeof(Special), onStatic, withParam: false);
        GC.Collect();

        Assert.True(handlers.DispatchEvent(new Special()));
        Assert.Equal(["living"], calls);
        Assert.Equal(1, staticCalls);

        Assert.False(handlers.Cleanup(logCleanedTypes: true));
        // Without this the runtime could collect the listener before Cleanup, and a second warning
        // would appear.
        GC.KeepAlive(living);
        Assert.Equal(["Warning: Event listener (Listener from EventHandlersTests) of type Special was not removed!"], game.Log);
    }

    [Fact]
    public void Callbacks_MustTakeTheEvent()
    {
        var listener = new Listener("a", calls);

        // A callback that wants a Special cannot be given just any VRKEvent, so it is refused, and
        // the dispatch below finds nothing registered.
        Assert.Throws<ArgumentException>(() => handlers.AddHandler(typeof(VRKEvent), (Action<Special>)listener.On, true));
        Assert.False(handlers.DispatchEvent(new VRKEvent()));
    }

    private static void onStatic() => staticCalls++;

    private void addForgotten() => add<Special>(new Listener("gone", calls));

    /// <summary>
    /// The cast makes a new delegate at each call. Adding twice and removing therefore work only
    /// because delegates are compared by target and method.
    /// </summary>
    private void add<T>(Listener listener) => handlers.AddHandler(typeof(T), (Action<VRKEvent>)listener.OnAny, withParam: true);

    private int remove(Listener listener) => handlers.RemoveHandler(typeof(Special), (Action<VRKEvent>)listener.OnAny, withParam: true);

    private sealed class Special : VRKEvent;

    private sealed class Listener(string name, List<string> calls)
    {
        public Action? Does;

        public void OnAny(VRKEvent raised)
        {
            calls.Add(name);
            Does?.Invoke();
        }

        public void On(Special raised) => calls.Add(name);

        public void OnAnything() => calls.Add(name + " without");
    }
}
