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

    [Authored]
    private Text words = null!;

    /// <summary>The key of a text with both numbers.</summary>
    [Authored]
    private string format = "";

    protected override ulong version => base.version + L.Version;

    protected override void dirtyUpdate()
    {
        var most = source == ArchetypeSourceData.Sources.Market ? Model!.MaxMarketSize : Model!.GetOne<DeckFormatData>().DeckConstants.MinDeckCount;
        words.Value = L.LT(format, Model.SingleSourceItemCount(source), most);
    }
}
