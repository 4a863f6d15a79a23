using vrk.core.binding.lists;
using vrk.core.data;

namespace vantrel.cards.panels;

/// <summary>Chooses the templates for the list of a panel: cards, and what stands between them.</summary>
public sealed class MultiHangerPrefabProvider : PrefabProvider
{
    /// <summary>The name of what only divides the list.</summary>
    public const string LINEBREAK = "-LineBreak-";

    [Authored]
    private SubscriptionProvider hangerPrefab = null!;

    [Authored]
    private SubscriptionProvider subHeaderPrefab = null!;

    public override SubscriptionProvider GetPrefabForData(DataComposition data) => data.Has<BasicName>() ? subHeaderPrefab : hangerPrefab;
}
