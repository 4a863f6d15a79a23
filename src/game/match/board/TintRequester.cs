/*
 * Goes through the area's cards and gives those that carry the remembered tag a half gray, sepia
 * tinted look.
 */
using vantrel.cards.data;
using vantrel.match.views;
using vrk.core.rendering;

namespace vantrel.match.board;

/// <summary>Shows cards that are only remembered like an old photograph.</summary>
public sealed class TintRequester : CardArea
{
    private const string remembered = "InMemoriam";

    [Authored]
    private Color sepiaColor = new(0.22f, 0.1f, 0);

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards, IVersionedList<DataComposition> all)
    {
        for (var i = 0; i < all.Count; i++)
        {
            // Cards without tag data are passed over, and nothing here sets the look of an
            // untagged card back.
            if (all[i].TryGetOne(out VfxTagsData? tags) && tags.Contains(remembered))
            {
                var card = (VantrelMatchConfiguration)getConfig(cards, all[i]);
                card.GrayConfig!.Gray = 0.5f;
                card.tintColor = sepiaColor;
            }
        }
    }
}
