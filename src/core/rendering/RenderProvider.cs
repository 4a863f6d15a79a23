using vrk.core.ui.space;

namespace vrk.core.rendering;

/// <summary>
/// Keeps one view for each item that is to be shown. It stays the same as long as the item needs the same template, however the
/// item moves or is shown otherwise. Subclasses choose the templates, apply the settings of their configurations, and may get
/// the views from elsewhere.
/// </summary>
public abstract class RenderProvider : Component, IRenderProvider
{
    private readonly Dictionary<DataComposition, RendererInfo> renderers = [];
    private readonly HashSet<DataComposition> failing = [];

    /// <inheritdoc/>
    public virtual Bounds GetBoundsForData(DataComposition data, VisibilityConfiguration configuration) =>
        GetPrefabForData(data, configuration) is var prefab && prefab.Exists() ? prefab.GetComponent<MonoBounds>() : default(Bounds);

    /// <summary>The template that shows an item in this way; null, and an entry in the log, if there is none.</summary>
    public SubscriptionProvider? GetPrefabForData(DataComposition data, VisibilityConfiguration configuration)
    {
        try
        {
            return getPrefabForData(data, configuration);
        }
        catch (Exception failure)
        {
            report(data, failure);
            return null;
        }
    }

    public virtual void ApplyDataToRenderers(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (!ActiveAndEnabled)
        {
            return;
        }

        // Taking entries out doesn't disturb the walk.
        foreach (var (item, info) in renderers)
        {
            if (!cards.TryGetValue(item, out var configuration) || !configuration.Show || GetPrefabForData(item, configuration) != info.Prefab)
            {
                remove(item, info);
            }
        }

        foreach (var (item, configuration) in cards)
        {
            if (configuration.Show)
            {
                show(item, configuration);
            }
        }
    }

    protected override void OnDisabled()
    {
        foreach (var info in renderers.Values)
        {
            if (info.Instance.Exists())
            {
                GameObjectUtil.Destroy(info.Instance.Object);
            }
        }

        renderers.Clear();
        failing.Clear();
    }

    /// <summary>Gets rid of a view that is there and no longer needed.</summary>
    protected virtual void cleanupRenderer(RendererInfo info) => GameObjectUtil.Destroy(info.Instance.Object);

    /// <summary>Gets a view for an item that has none.</summary>
    protected virtual RendererInfo fetchRenderer(DataComposition data, VisibilityConfiguration configuration)
    {
        var prefab = getPrefabForData(data, configuration);
        var instance = prefab.Copy(Transform);
        instance.SetActive(true);
        return new RendererInfo(prefab, instance);
    }

    /// <summary>Applies all but the place, in every frame, so that it should write only what changes.</summary>
    protected abstract void configureRenderer(VisibilityConfiguration configuration, SubscriptionProvider instance);

    /// <summary>Chooses the template, also for views that are there already: another one replaces the view.</summary>
    /// <exception cref="Exception">Nothing shows this item. The log gets the reason.</exception>
    protected abstract SubscriptionProvider getPrefabForData(DataComposition data, VisibilityConfiguration configuration);

    /// <summary>An item that fails is hidden until it works again, and doesn't keep the others from being shown.</summary>
    private void show(DataComposition item, VisibilityConfiguration configuration)
    {
        var info = renderers.GetValueOrDefault(item);

        try
        {
            if (!info.Instance.Exists() || info.Instance.Object.MarkedForDestruction)
            {
                info = fetchRenderer(item, configuration);
                renderers[item] = info;
                info.Instance.Data = item;
            }

            configureRenderer(configuration, info.Instance);
            configuration.Transform.ApplyToTransform(info.Instance.Transform);

            if (failing.Remove(item))
            {
                info.Instance.SetActive(true);
            }
        }
        catch (Exception failure)
        {
            report(item, failure);

            if (info.Instance.Exists())
            {
                info.Instance.SetActive(false);
            }
        }
    }

    private void remove(DataComposition item, RendererInfo info)
    {
        renderers.Remove(item);

        try
        {
            if (info.Instance.Exists())
            {
                cleanupRenderer(info);
            }
        }
        catch (Exception failure)
        {
            Log.Exception(failure, this);
        }
    }

    /// <summary>The log hears of an item once, until it has worked again.</summary>
    private void report(DataComposition item, Exception failure)
    {
        if (failing.Add(item))
        {
            Log.Exception(failure, this);
        }
    }

    /// <summary>A view and what it was made from.</summary>
    public readonly record struct RendererInfo(SubscriptionProvider Prefab, SubscriptionProvider Instance);
}
