using System.Globalization;
using vantrel.decks.edit.lists;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.engine.drawing;

namespace vantrel.deckEditor;

/// <summary>Shows how many cards the pile has and how many it should have. The number is golden as long as some are missing, and red beyond the most.</summary>
public sealed class TotalDeckCardsLabel : VersionedSubscriber<DeckAndSideboardCards>
{
    [Authored]
    private Text count = null!;

    [Authored]
    private Text aim = null!;

    [Authored]
    private Color missing;

    [Authored]
    private Color enough;

    [Authored]
    private Color tooMany;

    protected override ulong version => base.version + Model!.GetOne<DeckFormatData>().Version;

    protected override void dirtyUpdate()
    {
        var isMarket = Model!.ArchetypeSource == ArchetypeSourceData.Sources.Market;
        var limits = Model.GetOne<DeckFormatData>().DeckConstants;
        var most = isMarket ? Model.MaxMarketSize : limits.MaxDeckCount;
        var (now, least) = (Model.SingleSourceItemCount(Model.ArchetypeSource), isMarket ? most : limits.MinDeckCount);
        count.Value = now.ToString(CultureInfo.CurrentCulture);
        count.Tint = now > most ? tooMany : now < least ? missing : enough;
        aim.Value = string.Create(CultureInfo.CurrentCulture, $"/ {least}");
    }
}
