/*
 * Pins down which hooks a component gets, in which order and in which frame. Probes write
 * "label.hook" into a common trace, and TakeTrace hands it out and empties it, so a comparison
 * covers what happened since the last one. A probe can also be given an action for one of its
 * hooks, by which the tests copy, destroy, switch or throw in the middle of a frame. Most
 * expectations are the trace of one label, cut out by traceOf.
 */
using vrk.testing;

namespace vrk.engine.tests.scene;

public sealed class HookTests
{
    [Fact]
    public void NewComponent_IsCreatedAtOnce_AndStartedWithItsFirstFrame()
    {
        using var game = new HeadlessGame();
        Probe.Make("a");

        Assert.Equal("a.created a.enabled", Probe.TakeTrace());
        game.RunFrame();
        Assert.Equal("a.started a.frame a.late", Probe.TakeTrace());
        game.RunFrame();
        Assert.Equal("a.frame a.late", Probe.TakeTrace());
    }

    /// <summary>A copy made anywhere in a frame is ready before the frame is drawn, except when it is made after the drawing.</summary>
    [Theory]
    [InlineData("posted", "started frame late", "frame late")]
    [InlineData("fixed step", "started frame late", "frame late")]
    [InlineData("events", "started frame late", "frame late")]
    [InlineData("started", "started frame late", "frame late")]
    [InlineData("frame", "started frame late", "frame late")]
    [InlineData("task", "started frame late", "frame late")]
    [InlineData("animation", "started frame", "frame late")]
    [InlineData("late", "started frame", "frame late")]
    [InlineData("drawing", "", "started frame late")]
    [InlineData("end of frame", "", "started frame late")]
    [InlineData("destroyed", "", "started frame late")]
    public void CopyMadeInAnyPhase_StartsBeforeItsFirstFrame(string phase, string sameFrame, string nextFrame)
    {
        using var game = new HeadlessGame();
        // Inert, so it gets no hooks itself and every "c" in the trace comes from the copy.
        var original = game.Engine.Scenes.MakeInert(() => Probe.Make("c"));
        // Some of the places that call copy come round in each frame, but only one copy may be
        // made.
        var due = true;
        var insideCall = "";

        void copy()
        {
            if (due)
            {
                due = false;
                // Cuts the hooks that ran inside Copy out of the trace and keeps them apart. What
                // is left for "c" are the hooks the frame itself gave.
                var before = Probe.Trace.Count;
                original.Copy();
                insideCall = string.Join(' ', Probe.Trace.Skip(before));
                Probe.Trace.RemoveRange(before, Probe.Trace.Count - before);
            }
        }

        IEnumerator<object?> after(object? wait)
        {
            // What is waited for decides where in the frame the task goes on and makes the copy.
            yield return wait;
            copy();
        }

        switch (phase)
        {
            case "posted":
                game.Engine.Context.Post(_ => copy(), null);
                break;
            case "events" or "animation" or "drawing":
                // The name is parsed as a member of FramePhase, so these cases must be spelled
                // like the members, apart from upper and lower case.
                game.Engine.Join(Enum.Parse<FramePhase>(phase, ignoreCase: true), copy);
                break;
            case "task" or "fixed step" or "end of frame":
                game.Add<Idle>().StartTask(after(phase switch { "fixed step" => Pause.FixedStep, "end of frame" => Pause.EndOfFrame, _ => null }));
                break;
            case "destroyed":
                // Destroy is asked for before the frame, so the hook, and the copy in it, come
                // when that frame ends.
                Probe.Make("x", hook: phase, action: _ => copy()).Object.Destroy();
                break;
            default:
                Probe.Make("x", hook: phase, action: _ => copy());
                break;
        }

        // Drops what making the helpers has traced, before the frame that counts.
        Probe.TakeTrace();
        game.RunFrame();

        Assert.Equal("c.created c.enabled", insideCall);
        // Up to the frame hooks and tasks, a copy still gets all three hooks in the same frame.
        // Made during animation or late, it catches up on started and frame but has its first late
        // in the next frame. From drawing on, all three wait.
        Assert.Equal(sameFrame, traceOf("c"));
        game.RunFrame();
        Assert.Equal(nextFrame, traceOf("c"));
    }

    /// <summary>Until the frame ends a destroyed object goes on, unless it had not been started yet.</summary>
    [Theory]
    [InlineData("created", "enabled disabled destroyed")]
    [InlineData("enabled", "disabled destroyed")]
    [InlineData("started", "frame late disabled destroyed")]
    [InlineData("frame", "late disabled destroyed")]
    [InlineData("late", "disabled destroyed")]
    [InlineData("disabled", "destroyed")]
    public void ObjectThatDestroysItself_DiesAtTheEndOfTheFrame(string hook, string afterwards)
    {
        using var game = new HeadlessGame();
        // For "created" and "enabled" the action already runs inside Make, before a frame has
        // begun.
        var probe = Probe.Make("a", hook: hook, action: probe => probe.Object.Destroy());

        // This hook does not come by itself. The probe is started by a frame first and then
        // switched off, which runs the hook and with it the Destroy.
        if (hook == "disabled")
        {
            game.RunFrame();
            probe.SetActive(false);
        }

        Assert.True(probe.Exists());
        game.RunFrame();

        // Keeps what follows the first occurrence of the hook: for "frame", the trace "created
        // enabled started frame late disabled destroyed" leaves "late disabled destroyed".
        Assert.Equal(afterwards, string.Join(' ', traceOf("a").Split(' ').SkipWhile(noted => noted != hook).Skip(1)));
        Assert.False(probe.Exists());
        game.RunFrame();
        Assert.Equal("", Probe.TakeTrace());
    }

    [Theory]
    [InlineData("created", "created destroyed")]
    [InlineData("enabled", "created enabled disabled destroyed")]
    [InlineData("started", "created enabled started disabled destroyed")]
    [InlineData("frame", "created enabled started frame disabled destroyed")]
    [InlineData("late", "created enabled started frame late disabled destroyed")]
    public void DestroyNow_EndsTheObjectInsideTheHook(string hook, string all)
    {
        using var game = new HeadlessGame();
        var probe = Probe.Make("a", hook: hook, action: probe => probe.Object.DestroyNow());
        // Does nothing to itself, and shows that the end of its neighbour leaves it alive.
        var other = Probe.Make("b");

        game.RunFrame();

        // The hooks stay paired: disabled comes only after enabled, so an object that ends in its
        // created hook goes straight to destroyed.
        Assert.Equal(all, traceOf("a"));
        Assert.False(probe.Exists());
        Assert.True(other.Exists());
    }

    [Theory]
    [InlineData("created", "created enabled started frame late")]
    [InlineData("enabled", "created enabled disabled enabled started frame late")]
    [InlineData("started", "created enabled started disabled enabled frame late")]
    [InlineData("frame", "created enabled started frame disabled enabled late")]
    [InlineData("late", "created enabled started frame late disabled enabled")]
    public void SwitchingOffAndOnInAHook_GivesNoHookTwiceInAFrame(string hook, string all)
    {
        using var game = new HeadlessGame();
        Probe.Make("a", hook: hook, action: probe =>
        {
            probe.Enabled = false;
            probe.Enabled = true;
        });

        game.RunFrame();

        // Switching brings disabled and enabled again, but no second started, frame or late. In
        // the created hook the component is not enabled yet, so there the switching leaves no
        // trace.
        Assert.Equal(all, traceOf("a"));
    }

    [Fact]
    public void FailingHook_IsLoggedWithItsPath_AndEndsOnlyThatCall()
    {
        using var game = new HeadlessGame { ExpectsErrors = true };
        var parent = new SceneObject("table");
        var contexts = new List<string?>();
        game.Engine.Journal.Written += entry => contexts.Add(entry.Context);
        Probe.Make("a", parent.Transform, "frame", _ => throw new InvalidOperationException("broken"));
        Probe.Make("b");

        game.RunFrames(2);

        // After the exception "a" still gets its late hook and the next frame's hooks, and "b"
        // misses nothing.
        Assert.Equal(
            "a.created a.enabled b.created b.enabled a.started b.started a.frame b.frame a.late b.late a.frame b.frame a.late b.late", Probe.TakeTrace());
        Assert.Equal(["table/a"], contexts);
        Assert.Equal(["Exception: InvalidOperationException: broken"], game.Log);
    }

    [Fact]
    public void Started_ReachesParentsFirst_WhateverTheOrderOfMaking()
    {
        using var game = new HeadlessGame();
        var child = Probe.Make("child");
        var parent = Probe.Make("parent");
        // The child was made first and would come first by age. It is moved below the parent
        // before either has started, and then the parent must come first.
        child.Transform.SetParent(parent.Transform);
        Probe.TakeTrace();

        game.RunFrame();

        Assert.StartsWith("parent.started child.started", Probe.TakeTrace());
    }

    [Fact]
    public void ComponentsThatKeepMakingNewOnes_DoNotHangTheFrame()
    {
        using var game = new HeadlessGame { ExpectsErrors = true };
        game.Add<Breeder>();

        game.RunFrame();

        Assert.Contains(game.Log, line => line.StartsWith("Error: New components kept making new ones"));
        // Each breeder makes the next one as it starts, which would never end within a frame. The
        // engine stops after 16 and reports it, and the one left over opens the next 16 in the
        // following frame.
        Assert.Equal(16, Breeder.Born.Value.Count);
        game.RunFrame();
        Assert.Equal(32, Breeder.Born.Value.Count);
    }

    [Fact]
    public void ComponentEnabledLater_IsCreatedButNotStarted_UntilThen()
    {
        using var game = new HeadlessGame();
        var owner = new SceneObject("a");
        owner.SetActive(false);
        var probe = owner.AddComponent<Probe>();
        // Set while the object is still inactive, before the first hook, so that the whole trace
        // carries the label.
        probe.Label = "a";
        // Two switches are off now, and they act apart: turning on the object brings only created,
        // turning on the component then brings enabled and the rest.
        probe.Enabled = false;

        game.RunFrame();
        Assert.Equal("", Probe.TakeTrace());
        owner.SetActive(true);
        game.RunFrame();
        Assert.Equal("a.created", Probe.TakeTrace());
        probe.Enabled = true;
        game.RunFrame();
        Assert.Equal("a.enabled a.started a.frame a.late", Probe.TakeTrace());
    }

    [Fact]
    public void ChildTakenOutOfADyingTree_LivesOnAndStarts()
    {
        using var game = new HeadlessGame();
        var parent = new SceneObject("parent");
        var child = Probe.Make("child", parent.Transform);
        // Drawing lies between the request to destroy the parent and the end of the frame, when it
        // is carried out. The child leaves the tree in that gap.
        game.Engine.Join(FramePhase.Drawing, () => child.Transform.SetParent(null));

        parent.Destroy();
        game.RunFrame();
        // While it belonged to the dying tree the child was not started. It gets its started hook
        // a frame later, as a root.
        Assert.Equal("child.created child.enabled", Probe.TakeTrace());
        game.RunFrame();

        Assert.True(child.Exists());
        Assert.Equal("child.started child.frame child.late", Probe.TakeTrace());
    }

    private static string traceOf(string label) =>
        string.Join(' ', Probe.TakeTrace().Split(' ').Where(noted => noted.StartsWith(label + ".")).Select(noted => noted[(label.Length + 1)..]));

    private sealed class Idle : Component;

    private sealed class Breeder : Component
    {
        public static readonly PerGame<List<Breeder>> Born = new(() => []);

        /// <summary>
        /// The new component is made while components are being started, so it is due to start in
        /// the same frame.
        /// </summary>
        protected override void OnStarted()
        {
            Born.Value.Add(this);
            new SceneObject().AddComponent<Breeder>();
        }
    }
}
