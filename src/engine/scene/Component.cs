using System.Collections;

namespace vrk.engine.scene;

/// <summary>
/// A piece of behaviour on a scene object. The hooks run on the main thread; an exception in one is logged and ends only
/// that call. Constructors run for templates too, and before the component has an object: prepare things in
/// <see cref="OnCreated"/>.
/// </summary>
public abstract class Component : EngineObject
{
    /// <summary>The frame from which the per-frame hook is due, or its complement while it is off.</summary>
    internal int FrameFrom = Pass.Off;

    /// <summary>The same for the late hook.</summary>
    internal int LateFrom = Pass.Off;

    internal ComponentState State;
    internal StepTask? FirstTask;
    internal SceneObject? Owner;

    private ComponentKind? kind;
    private bool enabled = true;

    /// <summary>The scene object that carries this component.</summary>
    public SceneObject Object => Owner ?? refuse();

    public Transform Transform => Object.Transform;

    public sealed override string Name
    {
        get => Owner?.Name ?? GetType().Name;
        set => Object.Name = value;
    }

    public sealed override string Path => Owner?.Path ?? GetType().Name;

    /// <summary>The component's own flag. Hooks per frame run while it is set and the object is active in the hierarchy.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled != value)
            {
                Owner?.Game.CheckThread();
                enabled = value;
                Owner?.Game.Lifecycle.Refresh(this);
            }
        }
    }

    /// <summary>Enabled, on an object that is active in the hierarchy.</summary>
    public bool ActiveAndEnabled => (State & ComponentState.Live) != 0;

    /// <summary>Whether it is part of a running scene, and not of a template or of something that is still being built.</summary>
    internal bool IsPlaced => Owner is { } owner && owner.Transform.Root.RootScene is { IsLoaded: true };

    internal ComponentKind Traits => kind ??= ComponentKind.Of(GetType());

    /// <summary>Sets the active flag of this component's object.</summary>
    public void SetActive(bool active) => Object.SetActive(active);

    /// <summary>The first component of the type, or that implements the interface, on the same object; null if none.</summary>
    public T? GetComponent<T>()
        where T : class => Object.GetComponent<T>();

    /// <summary>
    /// Starts a step-wise task that belongs to this component: its first step runs inside this call, later ones once per
    /// frame. It ends when the component is destroyed or its object deactivated.
    /// </summary>
    public StepTask StartTask(IEnumerator steps) => Object.Game.Tasks.Start(this, steps);

    /// <summary>Ends every task of this component.</summary>
    public void StopTasks() => Owner?.Game.Tasks.EndAll(this);

    /// <summary>Once, when the object is first active in the hierarchy. The whole scene or copy exists by then.</summary>
    protected internal virtual void OnCreated()
    {
    }

    /// <summary>Whenever the component becomes enabled on an active object; the first time right after <see cref="OnCreated"/>.</summary>
    protected internal virtual void OnEnabled()
    {
    }

    /// <summary>Whenever that ends, also before <see cref="OnDestroyed"/>.</summary>
    protected internal virtual void OnDisabled()
    {
    }

    /// <summary>
    /// Once, before the first <see cref="OnFrame"/>, and never inside the call that made, activated or enabled the
    /// component: callers can set data on it first. Start a task here for what takes several frames.
    /// </summary>
    protected internal virtual void OnStarted()
    {
    }

    protected internal virtual void OnFrame()
    {
    }

    /// <summary>After all per-frame hooks, tasks and animations of the frame, before layout and drawing.</summary>
    protected internal virtual void OnLateFrame()
    {
    }

    /// <summary>A child was added, removed or moved among its siblings.</summary>
    protected internal virtual void OnChildrenChanged()
    {
    }

    /// <summary>The size of the object's rectangle changed.</summary>
    protected internal virtual void OnRectChanged()
    {
    }

    protected internal virtual void OnFocusChanged(bool focused)
    {
    }

    protected internal virtual void OnPaused(bool paused)
    {
    }

    /// <summary>Once, at the end of the frame in which the component was destroyed. Only after <see cref="OnCreated"/>.</summary>
    protected internal virtual void OnDestroyed()
    {
    }

    /// <summary>Where components of the engine join and leave it, so that subclasses need not call their base's hooks.</summary>
    internal virtual void Switched(bool on)
    {
    }

    internal void TakeEnabled(Component original) => enabled = original.enabled;

    internal bool Has(ComponentState state) => (State & state) != 0;

    /// <summary>Kept out of <see cref="Object"/>, which is read all the time.</summary>
    private SceneObject refuse() =>
        throw new InvalidOperationException($"{GetType().Name} has no scene object yet. Use it from OnCreated on.");
}

[Flags]
internal enum ComponentState : byte
{
    None = 0,
    Created = 1,

    /// <summary>OnCreated is running: changes of the active or enabled flags take effect when it has returned.</summary>
    InCreated = 2,

    /// <summary>Enabled on an active object, with OnEnabled called and OnDisabled not yet.</summary>
    Live = 4,
    Started = 8,

    /// <summary>Listed among the components to prepare.</summary>
    Due = 16,
    InFramePass = 32,
    InLatePass = 64,

    /// <summary>Told by <see cref="Component.Switched"/> that it is on, and not yet that it is off.</summary>
    SwitchedOn = 128,
}
