/*
 * Exercises event dispatch through the dispatcher component, using a chain of three nodes: root,
 * child and grandchild. Each node listens for clicks on its own transform and writes its name to
 * the shared list, so the order of names shows the path an event took. The dispatcher has to exist
 * before the nodes are added, because a listener registered without one is lost.
 */
using vrk.testing;

namespace vrk.core.tests.events;

public sealed class EventDispatcherTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly EventDispatcher dispatcher;
    private readonly List<string> calls = [];
    private readonly Node root;
    private readonly Node child;
    private readonly Node grandchild;

    public EventDispatcherTests()
    {
        dispatcher = game.Add<EventDispatcher>();
        root = add("root", null);
        child = add("child", root.Transform);
        grandchild = add("grandchild", child.Transform);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void BubblingEvent_ClimbsUntilItIsStopped()
    {
        grandchild.Transform.DispatchEvent(new ClickEvent(this));
        Assert.Equal(["grandchild", "child", "root"], calls);

        calls.Clear();
        child.Stops = true;
        // Being added after OnClick, this listener is called before it, so "other" precedes
        // "child". The stop then keeps the event from root.
        child.Transform.AddListener<ClickEvent>(child.OnOther);
        grandchild.Transform.DispatchEvent(new ClickEvent(this));
        Assert.Equal(["grandchild", "other", "child"], calls);
    }

    [Fact]
    public void OtherEvents_ReachOnlyTheirSource()
    {
        var raised = new VRKEvent();
        this.AddListener<VRKEvent>(child.OnOther);

        this.DispatchEvent(raised);
        // The event already has a source. Raising it again from elsewhere reaches nobody and
        // leaves that source in place, while assigning another one directly throws.
        grandchild.Transform.DispatchEvent(raised);
        ((object?)null).DispatchEvent(new VRKEvent());

        Assert.Equal(["other"], calls);
        Assert.Same(this, raised.Source);
        Assert.Equal("Source is already set!", Assert.Throws<InvalidOperationException>(() => raised.Source = child).Message);
        Assert.Equal(
            "Source of BubbleEvent must be a transform.",
            Assert.Throws<ArgumentException>(() => this.DispatchEvent(new ClickEvent(this))).Message);
    }

    [Fact]
    public void DestroyedListener_IsSilentAndThenForgotten()
    {
        root.Transform.AddListener<ClickEvent>(grandchild.OnOther);
        grandchild.Object.Destroy();
        // Destruction takes effect with the frame, so the dispatch below must come after it.
        game.RunFrame();

        root.Transform.DispatchEvent(new ClickEvent(this));
        dispatcher.Cleanup();
        dispatcher.Cleanup();

        Assert.Equal(["root"], calls);
        // The two warnings stand for the two registrations of grandchild: OnClick on its own
        // transform and OnOther on that of root. The second Cleanup must add no third, since the
        // entries are gone by then.
        Assert.Equal(
            Enumerable.Repeat("Warning: Event listener (Node from EventDispatcherTests) of type ClickEvent was not removed!", 2),
            game.Log);
    }

    [Fact]
    public void WithoutDispatcher_NothingHappens()
    {
        dispatcher.Object.Destroy();
        game.RunFrame();
        root.Transform.AddListener<ClickEvent>(root.OnOther);

        root.Transform.DispatchEvent(new ClickEvent(this));
        Assert.Empty(calls);

        // The new dispatcher starts empty: it knows neither the listeners of the old one nor the
        // one added while there was none.
        game.Add<EventDispatcher>();
        root.Transform.DispatchEvent(new ClickEvent(this));
        Assert.Empty(calls);
    }

    private Node add(string name, Transform? parent)
    {
        var node = game.Add<Node>(name, parent);
        node.Calls = calls;
        node.Transform.AddListener<ClickEvent>(node.OnClick);
        return node;
    }

    private sealed class Node : Component
    {
        public List<string> Calls = null!;
        public bool Stops;

        public void OnClick(ClickEvent raised)
        {
            // Source moves along with a climbing event and is the transform whose listeners are
            // being called. Checking it first keeps the name out of the list if it is wrong.
            Assert.Same(Transform, raised.Source);
            Calls.Add(Name);

            if (Stops)
            {
                raised.StopBubbling();
            }
        }

        public void OnOther() => Calls.Add("other");
    }
}
