using vantrel.data;
using vantrel.news.tiles;
using vantrel.tournaments.data;
using vrk.engine.drawing;

namespace vantrel.news.views;

/// <summary>Says a little more than the name of a piece of news: what its page begins with, or what there is to say about the thing itself.</summary>
public sealed class NewsNote : Subscriber
{
    [Authored]
    private Text text = null!;

    protected override void dataChanged() => text.Value = Data!.TryGetOne<QuilByteTileNewsSubpageData>()?.Title.DisplayText
        ?? Data.TryGetOne<TournamentDescriptionData>()?.Main.ShortDescription
        ?? (Data.TryGetOne<QuilByteTypeData>()?.QuilByteType == QuilByteTypeData.Alert ? "" : Data.TryGetOne<DescriptionLookup>()?.Description ?? "");
}
