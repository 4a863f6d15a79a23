using vantrel.decks.edit.lists;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.engine.drawing;

namespace vantrel.decks.edit.signals;

/// <summary>How many cards a pile of the deck has, of how many it should or may have.</summary>
public sealed class TotalDeckCardsByArchetypeSourceLabel : VersionedSubscriber<DeckAndSideboardCards>
{
    [Authored]
    private ArchetypeSourceData.Sources source = ArchetypeSourceData.Sources.Deck;

    protected override void dirtyUpdate()
    {
        var most = source == ArchetypeSourceData.Sources.Market ? Model!.MaxMarketSize : Model!.GetOne<DeckFormatData>().DeckConstants.MinDeckCount;
        this.GetComponentOrThrow<Text>().Value = L.LT("deckbuilder.ui.totalCards", (float)Model.SingleSourceItemCount(source), (float)most);
    }
}
