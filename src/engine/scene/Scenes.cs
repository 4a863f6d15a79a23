using System.Runtime.InteropServices;

namespace vrk.engine.scene;

/// <summary>
/// The scenes of a game. At the end of the frame that asked for it, first scenes are unloaded, then others loaded.
/// Objects live in a scene, are kept across scene loads, or are persistent and survive even a restart of the game.
/// </summary>
public sealed class Scenes
{
    /// <summary>Last hooks that make new objects without end would otherwise never let a scene go.</summary>
    private const int mostRounds = 16;

    private readonly Engine game;
    private readonly List<Scene> loaded = [];
    private readonly List<SceneLoad> loads = [];
    private readonly List<Scene> unloads = [];
    private readonly Scene kept = new("(kept)") { IsLoaded = true };
    private readonly Scene persistent = new("(persistent)") { IsLoaded = true };
    private readonly Scene inert = new("(templates)");
    private Scene current;
    private Scene? building;
    private Listeners<Action<Scene>> unloadedListeners;
    private Listeners<Action<Scene, Scene>> currentListeners;
    private Listeners<Action<Scene, LoadMode>> loadedListeners;

    internal Scenes(Engine game)
    {
        this.game = game;
        current = new Scene("") { IsLoaded = true };
        loaded.Add(current);
    }

    /// <summary>An old scene is gone, with all its objects.</summary>
    public event Action<Scene> Unloaded
    {
        add => unloadedListeners.Add(value);
        remove => unloadedListeners.Remove(value);
    }

    /// <summary>From the old to the new current scene.</summary>
    public event Action<Scene, Scene> CurrentChanged
    {
        add => currentListeners.Add(value);
        remove => currentListeners.Remove(value);
    }

    /// <summary>A scene is active and its components are created and enabled, but not yet started.</summary>
    public event Action<Scene, LoadMode> Loaded
    {
        add => loadedListeners.Add(value);
        remove => loadedListeners.Remove(value);
    }

    /// <summary>Builds scenes by name.</summary>
    public ISceneSource? Source { get; set; }

    /// <summary>The scene that new objects go to. Always a loaded one.</summary>
    public Scene Current
    {
        get => current;
        set
        {
            if (!loaded.Contains(value))
            {
                throw new InvalidOperationException($"Scene {value} is not loaded and cannot become the current one.");
            }

            var before = current;
            current = value;
            tellOfCurrent(before, value);
        }
    }

    public ReadOnlySpan<Scene> All => CollectionsMarshal.AsSpan(loaded);

    /// <summary>Where an object without a parent goes: the scene that is being built or else the current one.</summary>
    internal Scene Target => building ?? current;

    /// <summary>What is made now is never active, so that nothing needs to find it.</summary>
    internal bool MakesInert => building == inert;

    /// <summary>Asks for a scene. A load that fails logs why and ends without a scene.</summary>
    /// <param name="name">The scene's name.</param>
    /// <param name="mode">Whether it replaces the loaded scenes or comes beside them.</param>
    /// <param name="held">True builds the scene but waits for <see cref="SceneLoad.Confirm"/>. A single load drops it.</param>
    public SceneLoad Load(string name, LoadMode mode = LoadMode.Single, bool held = false) =>
        ask(new SceneLoad(this, name, mode, held));

    /// <summary>
    /// Destroys everything but the persistent objects, forgets all <see cref="PerGame{T}"/> values, gives up the scenes that are
    /// still to come and loads this one. If that fails, nothing is left but an empty scene.
    /// </summary>
    public SceneLoad Restart(string name) => ask(new SceneLoad(this, name, LoadMode.Single, held: false) { IsRestart = true });

    /// <summary>Asks for the end of a scene. If it is the only one, it stays until the one has come that is being loaded, if any.</summary>
    public void Unload(Scene scene)
    {
        game.CheckThread();

        if (loaded.Contains(scene) && !unloads.Contains(scene))
        {
            unloads.Add(scene);
        }
    }

    /// <summary>Keeps a root object, with all below it, when scenes are replaced.</summary>
    public void Keep(SceneObject root) => move(root, kept);

    /// <summary>Makes a root object survive even <see cref="Restart"/>.</summary>
    public void Persist(SceneObject root) => move(root, persistent);

    /// <summary>
    /// Makes objects that no look-up finds and whose hooks never run, as originals for copies. Members can be read and set.
    /// </summary>
    public T MakeInert<T>(Func<T> make)
    {
        var outer = building;
        building = inert;

        try
        {
            return make();
        }
        finally
        {
            building = outer;
        }
    }

    /// <summary>Adds the active objects with this tag to the list, in the order in which they were tagged.</summary>
    public void FindTagged(string tag, List<SceneObject> found) => game.Tags.FindActive(tag, found);

    /// <summary>All root objects, kept and persistent ones included.</summary>
    public List<SceneObject> AllRoots()
    {
        var roots = new List<SceneObject>();

        foreach (var scene in loaded)
        {
            addRoots(scene, roots);
        }

        addRoots(kept, roots);
        addRoots(persistent, roots);
        return roots;
    }

    /// <summary>Tells those who wait for a scene that its components have been started.</summary>
    internal void FinishLoads()
    {
        for (var i = 0; i < loads.Count; i++)
        {
            if (loads[i].Scene is not null)
            {
                loads[i].Finish();
                loads.RemoveAt(i--);
            }
        }
    }

    /// <summary>Carries out what was asked for. What the hooks ask for meanwhile waits for the next frame.</summary>
    internal void Change()
    {
        if (unloads.Count > 0)
        {
            var asked = unloads.ToArray();
            unloads.Clear();

            foreach (var scene in asked)
            {
                unload(scene);
            }
        }

        if (!loads.Exists(static load => load.IsDue))
        {
            return;
        }

        foreach (var load in loads.ToArray())
        {
            if (load.IsDue)
            {
                advance(load);
            }
        }
    }

    internal void Drop(SceneLoad load)
    {
        var built = load.Built;
        load.Built = null;
        load.Finish();
        loads.Remove(load);

        if (built is not null)
        {
            empty(built);
        }
    }

    internal void DestroyAll()
    {
        foreach (var load in loads.ToArray())
        {
            Drop(load);
        }

        empty([.. loaded, kept, persistent, inert]);
    }

    private static void addRoots(Scene scene, List<SceneObject> roots)
    {
        foreach (var root in scene.RootList)
        {
            roots.Add(root.Object);
        }
    }

    private SceneLoad ask(SceneLoad load)
    {
        game.CheckThread();

        // A restart comes first, since it gives up the others.
        loads.Insert(load.IsRestart ? 0 : loads.Count, load);
        return load;
    }

    private void advance(SceneLoad load)
    {
        if (load.IsRestart)
        {
            // Before the scene is built, which must not get hold of anything old.
            empty([.. loaded, kept]);
            game.Values.Clear();
            dropAllBut(load);
        }

        load.Built ??= build(load.Name);

        if (load.Built is null)
        {
            Drop(load);
        }
        else if (!load.IsHeld)
        {
            activate(load, load.Built);
        }
    }

    /// <summary>Gives up what is still to come, also what the last hooks have asked for.</summary>
    private void dropAllBut(SceneLoad load)
    {
        foreach (var other in loads.ToArray())
        {
            if (other != load && other.Scene is null)
            {
                Drop(other);
            }
        }
    }

    private Scene? build(string name)
    {
        var scene = new Scene(name);
        building = scene;

        try
        {
            if (Source is { } source && source.Build(name))
            {
                return scene;
            }

            Log.Error($"There is no scene \"{name}\".");
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
        finally
        {
            building = null;
        }

        empty(scene);
        return null;
    }

    private void activate(SceneLoad load, Scene scene)
    {
        // First of all: the last hooks of the old scene can't cancel it any more.
        load.Scene = scene;

        if (load.Mode == LoadMode.Single)
        {
            replaceAll(load, scene);
        }
        else
        {
            loaded.Add(scene);
            scene.IsLoaded = true;
        }

        game.Lifecycle.Spread(scene.Roots);
        loadedListeners.Tell(listener => listener(scene, load.Mode));
    }

    private void replaceAll(SceneLoad load, Scene scene)
    {
        foreach (var other in loads.ToArray())
        {
            if (other.IsReady)
            {
                Drop(other);
            }
        }

        var old = loaded.ToArray();
        empty(old);

        // The new scene is the current one before anybody is told of anything, so that whatever listeners make has a place.
        var before = current;
        loaded.Clear();
        loaded.Add(scene);
        scene.IsLoaded = true;
        current = scene;

        foreach (var gone in old)
        {
            gone.IsLoaded = false;
        }

        foreach (var gone in old)
        {
            unloadedListeners.Tell(listener => listener(gone));
        }

        tellOfCurrent(before, scene);
    }

    private void unload(Scene scene)
    {
        if (!loaded.Contains(scene))
        {
            return;
        }

        if (loaded.Count == 1 && loads.Exists(static load => load.IsDue))
        {
            unloads.Add(scene);
            return;
        }

        if (loaded.Count == 1)
        {
            Log.Warning($"Scene {scene} is the only one and stays.");
            return;
        }

        empty(scene);
        loaded.Remove(scene);
        scene.IsLoaded = false;

        var before = current;
        var next = before == scene ? loaded[^1] : before;
        current = next;
        unloadedListeners.Tell(listener => listener(scene));
        tellOfCurrent(before, next);
    }

    private void tellOfCurrent(Scene before, Scene now)
    {
        if (before != now)
        {
            currentListeners.Tell(listener => listener(before, now));
        }
    }

    /// <summary>Destroys all objects of some scenes, and what their last hooks make there, also in one that was empty already.</summary>
    private void empty(params Scene[] scenes)
    {
        // A root that is dying already, further up the call stack, removes itself.
        for (var round = 0; Array.Exists(scenes, static scene => scene.RootList.Exists(static root => root.Object.Life < Life.Dying)); round++)
        {
            if (round == mostRounds)
            {
                Log.Error($"Last hooks kept making new objects {mostRounds} times in a row. The rest stays.");
                return;
            }

            foreach (var scene in scenes)
            {
                foreach (var root in scene.RootList.ToArray())
                {
                    // A hook may have moved it.
                    if (root.RootScene == scene)
                    {
                        game.Destroyer.DestroyNow(root.Object);
                    }
                }
            }
        }
    }

    private void move(SceneObject root, Scene to)
    {
        game.CheckThread();

        if (root.Transform.Parent is not null)
        {
            throw new InvalidOperationException($"{root.Path} is not a root. Only roots can outlive their scene.");
        }

        if (root.Transform.Life >= Life.Dying)
        {
            throw new InvalidOperationException($"{root.Path} was destroyed and cannot be kept.");
        }

        root.Transform.Detach();
        to.Adopt(root.Transform);
        game.Lifecycle.Spread(root);
    }
}
