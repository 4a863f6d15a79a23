using vantrel.content;
using vantrel.match.state;

namespace vantrel.collection.sources;

/// <summary>
/// Tells whether there is a way from a set to where its cards are to be had. Older servers don't say, so there is one then. None leads out of a match,
/// which would go on without the player.
/// </summary>
public sealed class EventsForCardSourceHasSetLink : Subscriber<CardSourceData>
{
    [Authored]
    private SceneEvent<bool> onHasSetLink = new();

    [Authored]
    private SceneEvent<bool> onHasNoSetLink = new();

    protected override void modelChanged()
    {
        var isOnBoard = Finder.TryFind(out CurrentMatch? match) && match.IsOnBoard;
        var hasLink = !isOnBoard
            && (!Finder.FindOrThrow<ServerDataVersionProvider>().HasServerDataVersion("1_47") || Model!.SetData.SetLink is not null);
        onHasSetLink.Invoke(hasLink);
        onHasNoSetLink.Invoke(!hasLink);
    }
}
