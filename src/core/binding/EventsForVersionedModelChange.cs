namespace vrk.core.binding;

/// <summary>Raises a scene event in each frame in which a model's version has moved. Changes while disabled are not reported.</summary>
/// <typeparam name="T">The kind of model that the subclass watches.</typeparam>
public abstract class EventsForVersionedModelChange<T> : Component
    where T : IVersionedModel
{
    [Authored]
    public SceneEvent? onVersionChanged = new();

    private ulong cachedVersion;

    /// <summary>The watched model. It must be there when the component is first enabled.</summary>
    public abstract IVersionedModel Model { get; }

    protected override void OnEnabled() => cachedVersion = Model.Version;

    protected override void OnFrame()
    {
        var version = Model.Version;

        if (version != cachedVersion)
        {
            cachedVersion = version;
            onVersionChanged?.Invoke();
        }
    }
}
