using vantrel.cards.data;
using vantrel.decks.model;

namespace vantrel.deckEditor.table;

/// <summary>Shows how many copies of a card in the deck are premium ones. Power has too many to count them.</summary>
public sealed class DeckTilePremiumController : VersionedSubscriber<ArchetypeStack>
{
    /// <summary>One for each copy.</summary>
    [Authored]
    private SceneObject[] premiumPips = [];

    protected override void dirtyUpdate()
    {
        var isFree = CardTypeData.Get(Model!.RenderComposition) is { IsFreeMana: true };
        var count = isFree ? 0 : Model.IsPremiumOnlyStack ? Model.CommonCount : Model.PremiumCount;

        for (var i = 0; i < premiumPips.Length; i++)
        {
            premiumPips[i].SetActive(i < count);
        }
    }
}
