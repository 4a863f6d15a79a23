using vantrel.content;

namespace vantrel.collection.sources;

/// <summary>Tells whether there is a way from a set to where its cards are to be had. Older servers don't say, so there is one then.</summary>
public sealed class EventsForCardSourceHasSetLink : Subscriber<CardSourceData>
{
    [Authored]
    private SceneEvent<bool> onHasSetLink = new();

    [Authored]
    private SceneEvent<bool> onHasNoSetLink = new();

    protected override void modelChanged()
    {
        var hasLink = !Finder.FindOrThrow<ServerDataVersionProvider>().HasServerDataVersion("1_47") || Model!.SetData.SetLink is not null;
        onHasSetLink.Invoke(hasLink);
        onHasNoSetLink.Invoke(!hasLink);
    }
}
