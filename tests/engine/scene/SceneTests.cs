/*
 * Checks loading, holding, cancelling, unloading and restarting of scenes, above all the order in
 * which hooks and scene events come. The class is its own scene source: the constructor installs
 * it, and Build fills a scene according to its name, while some tests put a Builder in its place.
 * Scene events are written to the same trace as the hooks of Probe, so one string shows how the
 * two interleave. Load, Unload and Restart only ask for a change, so a test has to run a frame
 * before it looks at the result.
 */
using vrk.testing;

namespace vrk.engine.tests.scene;

public sealed class SceneTests : IDisposable, ISceneSource
{
    private readonly HeadlessGame game = new();

    public SceneTests()
    {
        game.Engine.Scenes.Source = this;
        // These listeners look up Probe.Trace each time they run. A restart replaces the list, and
        // a reference kept from here would go on writing to the old one.
        game.Engine.Scenes.Unloaded += scene => Probe.Trace.Add($"{name(scene)} unloaded");
        game.Engine.Scenes.CurrentChanged += (from, to) => Probe.Trace.Add($"{name(from)}→{name(to)}");
        game.Engine.Scenes.Loaded += (scene, mode) => Probe.Trace.Add($"{name(scene)} loaded");
    }

    private Scenes scenes => game.Engine.Scenes;

    /// <summary>Two objects in the scene; the second exists and can be found when the first gets its first hook.</summary>
    public bool Build(string name)
    {
        if (name == "broken")
        {
            // Leaves an object behind before failing, so that a test can see whether a half-built
            // scene is cleared away.
            new SceneObject("half");
            throw new IOException("broken file");
        }

        if (name == "missing")
        {
            return false;
        }

        // The second object gets its tag only after its Make has returned. "finds 1" in the trace
        // therefore means that the hooks of the first waited until Build was over.
        Probe.Make(name + "1", hook: "created", action: _ =>
        {
            var found = new List<SceneObject>();
            scenes.FindTagged(name, found);
            Probe.Trace.Add($"finds {found.Count}");
        });
        Probe.Make(name + "2").Object.Tag = name;
        return true;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void SingleLoad_ReplacesTheSceneInOneOrder()
    {
        Probe.Make("old");
        var kept = Probe.Make("kept");
        scenes.Keep(kept.Object);
        game.RunFrame();
        Probe.TakeTrace();

        var load = scenes.Load("a");
        // Asking for a scene runs no hook; the old scene still gets its whole next frame, as the
        // trace below shows.
        Assert.Equal("", Probe.TakeTrace());
        game.RunFrame();

        Assert.Equal(
            "old.frame kept.frame old.late kept.late old.disabled old.destroyed start unloaded start→a "
            + "a1.created finds 1 a1.enabled a2.created a2.enabled a loaded",
            Probe.TakeTrace());
        // The new scene is current after one frame, but the load counts as done only in the next,
        // when the started hooks have run. Until then its progress stays at 0.9.
        Assert.Equal((load.Scene, false, 0.9f), (scenes.Current, load.IsDone, load.Progress));
        game.RunFrame();
        Assert.StartsWith("a1.started a2.started", Probe.TakeTrace());
        Assert.True(load.IsDone && kept.Exists());
    }

    [Fact]
    public void AdditiveLoad_LeavesTheCurrentSceneAlone_UntilCodeChangesIt()
    {
        var old = scenes.Current;
        var load = scenes.Load("a", LoadMode.Additive);
        game.RunFrames(2);

        Assert.Same(old, scenes.Current);
        scenes.Current = load.Scene!;
        // New objects go into the current scene, so this shows that the assignment took effect at
        // once.
        Assert.Same(load.Scene, new SceneObject("new").Scene);
        scenes.Unload(load.Scene!);
        game.RunFrame();

        // Unloading the current scene hands its place to the remaining one, and that change is
        // announced after the unloading.
        Assert.EndsWith("a unloaded a→start", Probe.TakeTrace());
        Assert.Same(old, scenes.Current);
        Assert.False(load.Scene!.IsLoaded);
    }

    [Fact]
    public void HeldLoad_WaitsInactive_WhileOthersGoOn_AndComesWhenConfirmed()
    {
        var held = scenes.Load("a", LoadMode.Additive, held: true);
        var other = scenes.Load("b", LoadMode.Additive);
        game.RunFrames(100);

        Assert.True(held.IsReady && other.IsDone);
        Assert.Null(held.Scene);
        Assert.DoesNotContain("a1", Probe.TakeTrace());
        // The objects of a held scene are not among the roots either, so nobody comes across them
        // before it is confirmed.
        Assert.DoesNotContain(scenes.AllRoots(), root => root.Name.StartsWith('a'));

        held.Confirm();
        game.RunFrames(2);

        Assert.Contains("a1.created finds 1 a1.enabled a2.created a2.enabled a loaded", Probe.TakeTrace());
        Assert.True(held.IsDone && held.Scene!.IsLoaded);
    }

    /// <summary>It may wait for minutes.</summary>
    [Fact]
    public void HeldLoad_CostsNothingWhileItWaits()
    {
        scenes.Source = new Builder(() => new SceneObject("waiting"));
        var held = scenes.Load("a", LoadMode.Additive, held: true);
        // The first hundred frames build the scene and get single allocations out of the way; only
        // the second hundred are measured.
        game.RunFrames(100);

        Assert.True(held.IsReady);
        Assert.Equal(0, Allocations.Of(() => game.RunFrames(100)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void HeldLoad_CancelledOrOvertaken_LeavesNothingBehind(bool cancelled)
    {
        var held = scenes.Load("a", LoadMode.Additive, held: true);
        game.RunFrame();

        if (cancelled)
        {
            held.Cancel();
        }
        else
        {
            scenes.Load("b");
        }

        game.RunFrame();
        // Confirming a load that was cancelled or replaced must not bring it back.
        held.Confirm();
        game.RunFrames(2);

        Assert.True(held.IsDone);
        Assert.Null(held.Scene);
        Assert.DoesNotContain("a1", Probe.TakeTrace());
    }

    [Theory]
    [InlineData("missing", "Error: There is no scene \"missing\".")]
    [InlineData("broken", "Exception: IOException: broken file")]
    public void FailedLoad_GivesNothing_AndTheOldSceneStays(string name, string logged)
    {
        game.ExpectsErrors = true;
        var old = scenes.Current;
        var load = scenes.Load(name);
        game.RunFrame();

        Assert.True(load.IsDone);
        Assert.Null(load.Scene);
        Assert.Same(old, scenes.Current);
        Assert.Equal([logged], game.Log);
        // The old scene had no objects, so any root found here would be left over from the failed
        // build, such as "half".
        Assert.Empty(scenes.AllRoots());
    }

    [Fact]
    public void Restart_KeepsOnlyPersistentObjects_AndForgetsTheGamesStatics()
    {
        var persistent = new SceneObject("persistent");
        var kept = new SceneObject("kept");
        scenes.Persist(persistent);
        scenes.Keep(kept);
        var trace = Probe.Trace;

        scenes.Restart("a");
        game.RunFrame();

        Assert.True(persistent.Exists());
        // Keep carries an object over a single load but not over a restart; only Persist does
        // that.
        Assert.False(kept.Exists());
        Assert.NotSame(trace, Probe.Trace);
    }

    /// <summary>What the last hooks make goes to the current scene, which may have been emptied by then.</summary>
    [Fact]
    public void SingleLoad_TakesAlongWhatTheLastHooksMake()
    {
        var extra = scenes.Load("b", LoadMode.Additive);
        game.RunFrame();
        scenes.Current = extra.Scene!;
        // The maker lands in b, which is current at this moment. The next line makes the first
        // scene current again, so the straggler made during the load goes there and has to be
        // destroyed as well.
        Probe.Make("maker", hook: "destroyed", action: _ => Probe.Make("straggler"));
        scenes.Current = scenes.All[0];
        Probe.TakeTrace();

        scenes.Load("a");
        game.RunFrame();

        Assert.Contains("straggler.disabled straggler.destroyed", Probe.TakeTrace());
        Assert.Equal(["a1", "a2"], scenes.AllRoots().Select(root => root.Name));
    }

    /// <summary>Whoever asked for a scene often cancels what it asked for when it is destroyed.</summary>
    [Fact]
    public void LoadCancelledByTheLastHookOfTheOldScene_ComesAllTheSame()
    {
        SceneLoad load = null!;
        // The variable is read when the hook runs, inside the frame below, and by then it holds
        // the load. The cancellation comes while the old scene is already going, which is too late
        // to stop the new one.
        Probe.Make("old", hook: "destroyed", action: _ => load.Cancel());

        load = scenes.Load("a");
        game.RunFrames(2);

        Assert.Same(scenes.Current, load.Scene);
        Assert.Equal(["a1", "a2"], scenes.AllRoots().Select(root => root.Name));
    }

    [Fact]
    public void CurrentScene_IsALoadedOne_WheneverItIsAskedFor()
    {
        game.ExpectsErrors = true;
        var seen = new List<string>();
        // Throws ahead of the next listener, which must be called all the same.
        scenes.Unloaded += _ => throw new InvalidOperationException("broken listener");
        scenes.Unloaded += _ => seen.Add($"{scenes.Current} {scenes.Current.IsLoaded} {new SceneObject("new").ActiveInHierarchy}");

        scenes.Load("a");
        game.RunFrame();

        // Current already gives the new scene while Unloaded is raised, although CurrentChanged is
        // announced only afterwards.
        Assert.Equal(["a True True"], seen);
    }

    [Fact]
    public void SceneGivenUpInALastHook_GoesInTheNextFrame()
    {
        var first = scenes.Load("a", LoadMode.Additive);
        var second = scenes.Load("b", LoadMode.Additive);
        game.RunFrame();
        scenes.Current = first.Scene!;
        // Made in the first scene, so the hook runs while that scene is being unloaded. It asks
        // for the same scene again, which must not be announced twice, and for the second, which
        // has to follow.
        Probe.Make("x", hook: "destroyed", action: _ =>
        {
            scenes.Unload(first.Scene!);
            scenes.Unload(second.Scene!);
        });
        Probe.TakeTrace();

        scenes.Unload(first.Scene!);
        game.RunFrames(3);

        Assert.Equal(["a unloaded", "b unloaded"], Probe.Trace.Where(noted => noted.EndsWith("unloaded")));
    }

    [Fact]
    public void OnlyScene_CanBeUnloadedInFavourOfTheOneThatIsComing()
    {
        var old = scenes.Current;
        var next = scenes.Load("a", LoadMode.Additive);
        // Allowed although no other scene is loaded yet, because one is on its way. The same call
        // further down finds none coming and is refused with a warning.
        scenes.Unload(old);
        game.RunFrames(2);

        Assert.Equal([next.Scene!], scenes.All.ToArray());
        scenes.Unload(next.Scene!);
        game.RunFrame();
        Assert.True(next.Scene!.IsLoaded);
        Assert.Equal(["Warning: Scene a is the only one and stays."], game.Log);
    }

    [Fact]
    public void ObjectsThatOutliveScenes_AreInNoSceneThatCanEnd()
    {
        var kept = new SceneObject("kept");
        scenes.Keep(kept);

        scenes.Unload(kept.Scene);
        game.RunFrame();

        Assert.True(kept.Exists() && kept.Scene.IsLoaded);
        Assert.Throws<InvalidOperationException>(() => scenes.Current = kept.Scene);
    }

    [Fact]
    public void Restart_BuildsTheSceneWithNewValues()
    {
        var old = Probe.Trace;
        scenes.Source = new Builder(() => Probe.Trace.Add("built"));

        scenes.Restart("a");
        game.RunFrame();

        Assert.DoesNotContain("built", old);
        // The new scene is built after the per-game values were replaced, and nothing is written
        // to the new trace before it.
        Assert.Equal("built", Probe.TakeTrace().Split(' ')[0]);
    }

    /// <summary>They were meant for the game as it was, and would come without its services.</summary>
    [Fact]
    public void Restart_GivesUpTheScenesThatAreStillToCome()
    {
        Probe.Make("old", hook: "destroyed", action: _ => scenes.Load("b"));
        var held = scenes.Load("b", LoadMode.Additive, held: true);
        game.RunFrame();

        scenes.Restart("a");
        // Asked for after the restart but before the frame that carries it out, so it is given up
        // like the held one.
        var late = scenes.Load("b");
        held.Confirm();
        game.RunFrames(3);

        Assert.Equal("a", scenes.Current.Name);
        Assert.All([held, late], static load => Assert.True(load.IsDone && load.Scene is null));
    }

    /// <summary>A value that fails to end must not leave the player without a scene.</summary>
    [Fact]
    public void Restart_GoesOn_WhenAnOldValueFailsToEnd()
    {
        game.ExpectsErrors = true;
        // Reading the value makes sure that it exists; the restart then has something to dispose
        // of that throws.
        Assert.NotNull(Unwilling.Value.Value);

        scenes.Restart("a");
        game.RunFrame();

        Assert.Equal("a", scenes.Current.Name);
        Assert.Equal(["Exception: InvalidOperationException: I stay."], game.Log);
    }

    private static string name(Scene scene) => scene.Name.Length == 0 ? "start" : scene.Name;

    private sealed class Builder(Action build) : ISceneSource
    {
        public bool Build(string name)
        {
            build();
            return true;
        }
    }

    private sealed class Unwilling : IDisposable
    {
        public static readonly PerGame<Unwilling> Value = new(() => new Unwilling());

        public void Dispose() => throw new InvalidOperationException("I stay.");
    }
}
