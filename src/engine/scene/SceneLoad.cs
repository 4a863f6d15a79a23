namespace vrk.engine.scene;

public enum LoadMode
{
    /// <summary>Replaces all loaded scenes.</summary>
    Single,

    /// <summary>Comes beside the loaded scenes. The current scene stays current.</summary>
    Additive,
}

/// <summary>
/// A scene on its way. It is built at the end of the frame that asked for it, becomes active then unless it is held
/// back, and is done when its components have been started.
/// </summary>
public sealed class SceneLoad : Operation
{
    private readonly Scenes scenes;

    internal SceneLoad(Scenes scenes, string name, LoadMode mode, bool held)
    {
        this.scenes = scenes;
        Name = name;
        Mode = mode;
        IsHeld = held;
    }

    public string Name { get; }

    public LoadMode Mode { get; }

    /// <summary>The loaded scene. Null until its turn has come, and for good if it failed, was cancelled or was dropped.</summary>
    public Scene? Scene { get; internal set; }

    /// <summary>The scene waits, fully built and inactive, until it is confirmed.</summary>
    public bool IsReady => Built is not null && Scene is null;

    public bool IsHeld { get; private set; }

    public override float Progress => IsDone ? 1 : Built is null ? 0 : 0.9f;

    internal Scene? Built { get; set; }

    internal bool IsRestart { get; init; }

    /// <summary>Whether there is something to do for it when this frame ends.</summary>
    internal bool IsDue => Scene is null && !IsDone && !(IsReady && IsHeld);

    /// <summary>Has the scene wait for <see cref="Confirm"/>, unless it is active already.</summary>
    public void Hold() => IsHeld = Scene is null;

    /// <summary>Lets a scene that was held back become active at the end of this frame.</summary>
    public void Confirm() => IsHeld = false;

    /// <summary>Gives the load up. Once the scene takes its place this does nothing: unload it instead.</summary>
    public void Cancel()
    {
        if (Scene is null)
        {
            scenes.Drop(this);
        }
    }

    internal void Finish() => IsDone = true;
}
