/*
 * Puts the life cycle of scene objects under random load, with 60 seeds of 40 frames each. Wild
 * components check every hook they get against their own flags and may then call World.Act, which
 * switches, moves, copies, loads or destroys something and so sets off more hooks inside the
 * running one. World holds what they share: the random numbers, the budget of acts, the known
 * components and the faults found. After each frame its Check compares the scene tree with what
 * the components were told.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using vrk.testing;

namespace vrk.engine.tests.scene;

/// <summary>
/// Components that do something to each other in every hook: whatever they do, each gets its hooks in order, and each object
/// has one place. The same seed does the same again.
/// </summary>
public sealed class AnyOrderTests
{
    [Fact]
    public void HooksComeInOrder_WhateverHooksDo()
    {
        for (var seed = 0; seed < 60; seed++)
        {
            using var game = new HeadlessGame();
            var world = World.Current.Value;
            // Set before Make, which already draws numbers for the parents, so that the whole run
            // follows from the seed.
            world.Random = new Random(seed);
            game.Engine.Scenes.Source = new Builder();
            world.Make();

            for (var frame = 0; frame < 40; frame++)
            {
                // Acts set off hooks, and hooks act again. The budget ends this chain, and setting
                // it to 0 after the frame keeps Check from stirring up what it looks at.
                world.Left = 60;
                world.Act();
                game.RunFrame();
                world.Left = 0;
                // Asked before Check as well as after it, so the message tells a hook that came
                // out of order from a tree that did not settle.
                Assert.True(world.Faults.Count == 0, $"Seed {seed}, frame {frame}: {string.Join("; ", world.Faults.Take(5))}");
                world.Check();
                Assert.True(world.Faults.Count == 0, $"After seed {seed}, frame {frame}: {string.Join("; ", world.Faults.Take(5))}");
            }
        }
    }

    private sealed class Builder : ISceneSource
    {
        public bool Build(string name)
        {
            for (var i = 0; i < 3; i++)
            {
                new SceneObject(name).AddComponent<Wild>();
            }

            return true;
        }
    }

    private sealed class World
    {
        public static readonly PerGame<World> Current = new(() => new World());

        /// <summary>
        /// The latest load started with held: true. Until it is done, Act confirms or cancels it
        /// and starts no other.
        /// </summary>
        private SceneLoad? held;

        public Random Random { get; set; } = new(0);

        /// <summary>How much may still happen in this frame.</summary>
        public int Left { get; set; }

        public List<Wild> All { get; } = [];

        public List<string> Faults { get; } = [];

        public void Make()
        {
            for (var i = 0; i < 8; i++)
            {
                // Every third object (o0, o3, o6) becomes a root, the others go below a component
                // picked at random. Left is still 0 here, so the hooks that run meanwhile do not
                // act.
                new SceneObject("o" + i, find(out var parent) && i % 3 > 0 ? parent.Transform : null).AddComponent<Wild>();
            }
        }

        public void Act()
        {
            // Both picks may be the same component, which also tries out an object put below
            // itself.
            if (Left <= 0 || !find(out var one) || !find(out var other))
            {
                return;
            }

            // Counted before the act, because hooks inside it call this method again and must find
            // the smaller number.
            Left--;
            var scenes = Engine.Current.Scenes;

            try
            {
                // A number whose condition fails matches no case, and the act is spent on nothing.
                switch (Random.Next(20))
                {
                    case 0 or 1: one.SetActive(!one.Object.ActiveSelf); break;
                    case 2 or 3: one.Enabled = !one.Enabled; break;
                    case 4: one.Object.Destroy(); break;
                    case 5: one.Destroy(); break;
                    case 6: one.Object.DestroyNow(); break;
                    case 7: one.DestroyNow(); break;
                    case 8 or 9: one.Transform.SetParent(Random.Next(3) == 0 ? null : other.Transform); break;
                    // A copy takes the whole tree below it along, so copying stops at 60 living
                    // components. Otherwise the number could multiply from frame to frame.
                    case 10 when All.Count(wild => wild.Exists()) < 60: one.Copy(Random.Next(3) == 0 ? null : other.Transform); break;
                    case 11: one.Object.AddComponent<Wild>(); break;
                    case 12: new SceneObject("new", other.Transform).AddComponent<Wild>(); break;
                    case 13: one.Transform.SetAsFirstSibling(); break;
                    case 14: one.StartTask(one.Steps()); break;
                    case 15: one.StopTasks(); break;
                    case 16 when Random.Next(6) == 0: scenes.Load("s", Random.Next(2) == 0 ? LoadMode.Single : LoadMode.Additive); break;
                    case 17 when one.Transform.Root == one.Transform: scenes.Keep(one.Object); break;
                    case 18 when held is null || held.IsDone: held = scenes.Load("held", LoadMode.Additive, held: true); break;
                    // Reached only while a held load is pending, as the case above takes the rest.
                    // One time in three it is cancelled, else confirmed.
                    case 18 when Random.Next(3) == 0: held.Cancel(); break;
                    case 18: held.Confirm(); break;
                    case 19 when Random.Next(3) == 0: scenes.Unload(scenes.All[^1]); break;
                }
            }
            catch (InvalidOperationException)
            {
                // What was destroyed refuses, and so does what would lie below itself.
            }
        }

        /// <summary>Between frames everything is settled.</summary>
        public void Check()
        {
            var seen = new HashSet<Transform>();

            foreach (var root in Engine.Current.Scenes.AllRoots())
            {
                check(root.Transform, parent: null, seen);
            }

            foreach (var wild in All)
            {
                wild.CheckSettled(seen);
            }

            // Removed only now, so that a destroyed component is checked once more for a proper
            // end.
            All.RemoveAll(wild => !wild.Exists());
        }

        private void check(Transform node, Transform? parent, HashSet<Transform> seen)
        {
            // A node that is already in the set was reached by two ways, and stopping there also
            // ends a circle. An object is active in the hierarchy only if its own switch and its
            // parent are: switched on below an inactive parent, it must read false.
            if (!seen.Add(node) || node.Parent != parent || !node.Exists() || !node.Object.Exists()
                || node.Object.ActiveInHierarchy != (node.Object.ActiveSelf && (!parent.Exists() || parent.Object.ActiveInHierarchy)))
            {
                Faults.Add($"{node.Path} is in the wrong place");
                return;
            }

            foreach (var child in node.Children)
            {
                check(child, node, seen);
            }
        }

        private bool find([NotNullWhen(true)] out Wild? wild)
        {
            // An empty list and a destroyed pick both give false, and the caller then leaves the
            // act out.
            wild = All.Count > 0 ? All[Random.Next(All.Count)] : null;
            return wild.Exists();
        }
    }

    private sealed class Wild : Component
    {
        private readonly World world = World.Current.Value;
        /// <summary>
        /// These fields change only in the component's own hooks and tasks. They hold what it was
        /// told, to be compared with what the engine says about it.
        /// </summary>
        private bool created;
        private bool on;
        private bool started;
        private bool destroyed;
        private int frame;
        private int late;
        private int tasks;

        /// <summary>
        /// Registers before the first hook, so a component that is never created is checked too.
        /// </summary>
        public Wild() => world.All.Add(this);

        public IEnumerator Steps()
        {
            tasks++;

            try
            {
                while (true)
                {
                    // A task may go on while its component is switched off, but not once the
                    // object is inactive or the component destroyed.
                    expect(!destroyed && Object.ActiveInHierarchy, "task");
                    world.Act();
                    yield return null;
                }
            }
            finally
            {
                // Runs when the task is stopped from outside too, so a count above 0 after the
                // component's end means a task was left behind. Acting here tests changes made in
                // the middle of stopping.
                tasks--;
                world.Act();
            }
        }

        public void CheckSettled(HashSet<Transform> placed)
        {
            if (this.Exists())
            {
                // The objects of a scene that is not loaded may be missing from the roots.
                expect(placed.Contains(Transform) || !Transform.Root.Object.Scene.IsLoaded, "lost its place");
                expect(on == ActiveAndEnabled && on == (Enabled && Object.ActiveInHierarchy), "on or off");
                expect(created || !Object.ActiveInHierarchy, "never created");
                expect(!destroyed, "destroyed but alive");
            }
            else
            {
                // OnDestroyed is owed only to a component that had OnCreated. One that never
                // became active ends without a hook.
                expect(destroyed == created && !on && tasks == 0, "not ended");
            }
        }

        protected override void OnCreated() => note(!created && !destroyed, "created", () => created = true);

        protected override void OnEnabled() => note(created && !on && !destroyed, "enabled", () => on = true);

        protected override void OnDisabled() => note(on && !destroyed, "disabled", () => on = false);

        protected override void OnStarted() => note(on && !started, "started", () => started = true);

        /// <summary>
        /// The number of the last frame seen makes a second call in the same frame a fault.
        /// </summary>
        protected override void OnFrame() => note(on && started && frame < Time.Frame, "frame", () => frame = Time.Frame);

        protected override void OnLateFrame() => note(on && started && late < Time.Frame, "late", () => late = Time.Frame);

        protected override void OnDestroyed() => note(created && !on && !destroyed, "destroyed", () => destroyed = true);

        protected override void OnChildrenChanged() => note(on, "children", () => { });

        private void note(bool right, string hook, Action done)
        {
            // The order matters: the check needs the flags from before the hook, and the act may
            // bring this component's next hook, which needs the flags from after it.
            expect(right, hook);
            done();

            if (world.Random.Next(2) == 0)
            {
                world.Act();
            }
        }

        private void expect(bool right, string what)
        {
            if (!right)
            {
                world.Faults.Add($"{Name} {what} (created {created}, on {on}, started {started}, destroyed {destroyed}, tasks {tasks})");
            }
        }
    }
}
