/*
 * Puts the engine through changes made from inside its own hooks: a control switching itself back
 * on, a child moved out of or into a tree that is being destroyed, a parent redirecting a child
 * that is leaving it. Other tests cover refused calls, destroyed listeners and colliders kept over
 * a restart. Each one builds a small tree in a new HeadlessGame, makes one change, then checks the
 * state left behind or the order of hooks that Probe wrote down. TakeTrace also empties the trace,
 * so it is called before the change to drop the notes of the set-up.
 */
using vrk.engine.ui;
using vrk.testing;

namespace vrk.engine.tests.scene;

/// <summary>Hooks that change the tree, or themselves, while the engine is changing it.</summary>
public sealed class OddMomentTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ControlThatSwitchesItselfOnAgainWhileItGoesOff_KnowsThatItIsSelected()
    {
        var events = game.Add<EventSystem>();
        var stubborn = game.Add<Stubborn>();
        events.Select(stubborn.Object);

        stubborn.Enabled = false;

        // Either outcome of the selection passes, as long as the control and the event system
        // agree on it; only being switched on is fixed.
        Assert.Equal((true, events.Selected == stubborn.Object), (stubborn.ActiveAndEnabled, stubborn.IsSelected));
    }

    /// <summary>A view that rebuilds itself when the player leaves it, for instance.</summary>
    [Fact]
    public void ControlThatIsSwitchedOffAndOnAgainAsItLosesTheSelection_KnowsThatItIsNotSelected()
    {
        var events = game.Add<EventSystem>();
        var flickering = game.Add<Flickering>();
        events.Select(flickering.Object);

        events.Select(null);

        Assert.Equal((null, false), (events.Selected, flickering.IsSelected));
    }

    /// <summary>A pool takes its objects back when the view that used them dies.</summary>
    [Fact]
    public void ChildTakenOutByItsParentsLastHook_LivesOn()
    {
        var pool = new SceneObject("pool");
        var parent = Probe.Make("parent", hook: "destroyed", action: probe => probe.Transform.GetChild(0).SetParent(pool.Transform));
        var child = Probe.Make("child", parent.Transform);
        game.RunFrame();
        Probe.TakeTrace();

        parent.Object.DestroyNow();

        // The whole tree is disabled before the first destroyed hook runs. The child is therefore
        // off when the hook moves it to the active pool, is enabled again there, and gets no
        // destroyed hook.
        Assert.Equal("parent.disabled child.disabled parent.destroyed child.enabled", Probe.TakeTrace());
        child.Object.DestroyNow();
        Assert.Equal("child.disabled child.destroyed", Probe.TakeTrace());
        Assert.False(child.Exists());
    }

    [Fact]
    public void ObjectMovedIntoADyingTree_GetsItsLastHooksToo()
    {
        var late = Probe.Make("late");
        var parent = Probe.Make("parent", hook: "destroyed", action: probe => late.Transform.SetParent(probe.Transform));
        Probe.TakeTrace();

        parent.Object.DestroyNow();

        // The newcomer was not there when the tree was disabled, so its disabled hook comes only
        // after the parent's destroyed hook.
        Assert.Equal("parent.disabled parent.destroyed late.disabled late.destroyed", Probe.TakeTrace());
        Assert.False(late.Exists());
    }

    [Fact]
    public void ParentThatWasDestroyed_IsRefused_AndTheChildStaysWhereItIs()
    {
        var gone = new SceneObject("gone").Transform;
        var home = new SceneObject("home").Transform;
        var child = new SceneObject("child", home);
        gone.Object.DestroyNow();

        Assert.Throws<InvalidOperationException>(() => child.Transform.SetParent(gone));
        Assert.Throws<InvalidOperationException>(() => gone.SetParent(home));

        // Both sides of the link are checked: a refusal that came after the child had left its old
        // parent would show here.
        Assert.Equal([child.Transform], home.Children.ToArray());
        Assert.Same(home, child.Transform.Parent);
    }

    [Fact]
    public void TransformAlone_CannotBeDestroyed_AndTheCallSaysSo()
    {
        var transform = new SceneObject("a").Transform;

        Assert.Throws<InvalidOperationException>(transform.Destroy);
        // Destroying waits for a frame, so one is run to show that the refused call left nothing
        // queued.
        game.RunFrame();

        Assert.True(transform.Exists());
    }

    [Fact]
    public void ParentThatSendsALeavingChildElsewhere_LeavesItInOnePlace()
    {
        var (wanted, elsewhere) = (new SceneObject("wanted").Transform, new SceneObject("elsewhere").Transform);
        var parent = new SceneObject("parent").AddComponent<Jealous>();
        var child = new SceneObject("child", parent.Transform).Transform;
        // Set only once the child is in place, because its arrival raises OnChildrenChanged too
        // and would use up the action.
        parent.Lost = () => child.SetParent(elsewhere);

        child.SetParent(wanted);

        Assert.Same(elsewhere, child.Parent);
        // The inner move to elsewhere wins over the outer one to wanted, and the child is counted
        // under one parent only.
        Assert.Equal((0, 1, 0), (wanted.ChildCount, elsewhere.ChildCount, parent.Transform.ChildCount));
    }

    [Fact]
    public void Listeners_ThatWereDestroyed_AreForgotten()
    {
        var raised = new SceneEvent();
        var listeners = new List<WeakReference>();

        for (var i = 0; i < 10; i++)
        {
            listen();
        }

        game.RunFrame();
        GC.Collect();
        Assert.InRange(listeners.Count(listener => listener.IsAlive), 0, 1);
        // Keeps the event reachable during the collection. Otherwise it could be collected with
        // its listeners, and the test would prove nothing.
        GC.KeepAlive(raised);

        // Without inlining, the reference to the view ends with this call and cannot linger in the
        // test's own stack frame.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        void listen()
        {
            var view = game.Add<Jealous>();
            raised.AddListener(view.Hear);
            listeners.Add(new WeakReference(view));
            view.Object.DestroyNow();
        }
    }

    [Fact]
    public void PersistentColliders_AreMetAfterARestart()
    {
        var persistent = game.Add<BoxCollider>();
        game.Engine.Scenes.Persist(persistent.Object);
        game.Engine.Scenes.Source = new EmptyScene();

        game.Engine.Scenes.Restart("a");
        game.RunFrame();

        var hits = new ColliderHit[1];
        Assert.Equal(1, Casts.All(new Ray(new Vector3(0, 0, -5), Vector3.UnitZ), hits));
        Assert.Same(persistent, hits[0].Collider);
    }

    private sealed class EmptyScene : ISceneSource
    {
        public bool Build(string name) => true;
    }

    private sealed class Stubborn : Selectable
    {
        protected override void OnDisabled() => Enabled = true;
    }

    private sealed class Flickering : Selectable
    {
        protected override void OnDeselect(UiEvent cause)
        {
            Object.SetActive(false);
            Object.SetActive(true);
        }
    }

    private sealed class Jealous : Component
    {
        public Action? Lost { get; set; }

        public void Hear()
        {
        }

        protected override void OnChildrenChanged()
        {
            var lost = Lost;
            // Cleared before the call, so that a change of children caused by the action cannot
            // run it again.
            Lost = null;
            lost?.Invoke();
        }
    }
}
