using vrk.core.ui.space;

namespace vrk.core.rendering;

/// <summary>
/// A requester that is part of a scene. It has a say from its first frame on, and only while it is enabled on an active object.
/// Subclasses override the hooks below, whose bases do nothing, in place of the engine's.
/// </summary>
public abstract class RenderRequester : Component, IRenderRequester
{
    private bool registered;
    private int askedFrame = -1;

    public abstract int Layer { get; }

    /// <summary>Only once registered.</summary>
    protected RendererManager manager { get; private set; } = null!;

    /// <summary>Whether this isn't the first time in this frame: others also ask in between where things are, for whom no time must pass.</summary>
    protected bool isAskedAgain { get; private set; }

    public virtual void UpdateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (ActiveAndEnabled)
        {
            (isAskedAgain, askedFrame) = (askedFrame == Time.Frame, Time.Frame);
            updateCards(cards);
        }
    }

    protected sealed override void OnCreated() => awake();

    protected sealed override void OnStarted()
    {
        register();
        start();
    }

    protected sealed override void OnDestroyed()
    {
        if (manager.Exists())
        {
            manager.Unregister(this);
        }

        onDestroy();
    }

    protected virtual void awake()
    {
    }

    protected virtual void start()
    {
    }

    protected virtual void onDestroy()
    {
    }

    /// <summary>Places items by <see cref="setVisibility"/>, or changes how those of lower layers are shown.</summary>
    protected abstract void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards);

    /// <summary>
    /// Has what this one asks for shown by the manager above it, or else by that of the scene. Subclasses that have a say in the frame in which they
    /// are created call it from <see cref="awake"/>.
    /// </summary>
    protected void register()
    {
        if (!registered)
        {
            registered = true;
            manager = Object.GetComponentInParents<RendererManager>() is var own && own.Exists() ? own : Finder.FindOrThrow<RendererManager>();
            manager.Register(this);
        }
    }

    /// <inheritdoc cref="ConfigurationFactoryExtensions.GetConfig"/>
    protected VisibilityConfiguration getConfig(Dictionary<DataComposition, VisibilityConfiguration> cards, DataComposition item) =>
        manager.ConfigFactory.GetConfig(cards, item);

    protected void setVisibility(
        Dictionary<DataComposition, VisibilityConfiguration> cards, DataComposition item, GlobalTransform transform, bool visible)
    {
        var configuration = getConfig(cards, item);
        configuration.Transform = transform;
        configuration.Show = visible;
    }
}
