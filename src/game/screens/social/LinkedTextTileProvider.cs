using vantrel.cards.data;
using vrk.core.binding.lists;

namespace vantrel.social;

/// <summary>Chooses how things below a message look: cards, and what shows more of them.</summary>
public sealed class LinkedTextTileProvider : PrefabProvider
{
    [Authored]
    private SubscriptionProvider cardTile = null!;

    [Authored]
    private SubscriptionProvider showAll = null!;

    public override SubscriptionProvider? GetPrefabForData(DataComposition data) =>
        data.Has<CardTypeData>() ? cardTile : data.Has<BasicName>() ? showAll : null;
}
