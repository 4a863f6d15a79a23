namespace vrk.core.rendering;

/// <summary>A requester for code that is no component, such as a command: it has a say until it is disposed.</summary>
public abstract class DisposableRenderRequester : IRenderRequester, IDisposable
{
    private readonly RendererManager manager = Finder.FindOrThrow<RendererManager>();

    /// <summary>Set it before <see cref="Register"/>.</summary>
    public virtual int Layer { get; set; }

    protected bool disposed { get; private set; }

    public abstract void UpdateCards(Dictionary<DataComposition, VisibilityConfiguration> cards);

    public void Register() => manager.Register(this);

    public virtual void Dispose()
    {
        if (!disposed)
        {
            disposed = true;

            if (manager.Exists())
            {
                manager.Unregister(this);
            }
        }

        GC.SuppressFinalize(this);
    }

    /// <inheritdoc cref="ConfigurationFactoryExtensions.GetConfig"/>
    public VisibilityConfiguration getConfig(Dictionary<DataComposition, VisibilityConfiguration> cards, DataComposition item) =>
        manager.ConfigFactory.GetConfig(cards, item);
}
