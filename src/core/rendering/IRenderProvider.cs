namespace vrk.core.rendering;

/// <summary>Makes the scene show what the requesters of a <see cref="RendererManager"/> have decided.</summary>
public interface IRenderProvider
{
    /// <summary>What room an item would take, in its own space. It need not be shown yet. Empty if that isn't known.</summary>
    Bounds GetBoundsForData(DataComposition data, VisibilityConfiguration configuration);

    void ApplyDataToRenderers(Dictionary<DataComposition, VisibilityConfiguration> cards);
}
