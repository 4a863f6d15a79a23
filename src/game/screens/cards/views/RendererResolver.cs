using vrk.core.rendering;
using vrk.engine.content;

namespace vantrel.cards.views;

/// <summary>Chooses the template that shows something.</summary>
public abstract class RendererResolver : Asset
{
    /// <param name="item">What is to be shown.</param>
    /// <param name="configuration">How.</param>
    /// <param name="context">For whom the template is loaded.</param>
    /// <returns>Null if there is none.</returns>
    public abstract SubscriptionProvider? GetPrefab(DataComposition item, VisibilityConfiguration configuration, object context);
}
