using System.Collections;
using vantrel.data;
using vantrel.news.older;
using vantrel.news.tiles;

namespace vantrel.news;

/// <summary>Tells a player who has signed in what is new. Without anything it ends at once.</summary>
public sealed class PresentNews : Command
{
    private readonly QuilBytesProvider provider = Finder.FindOrThrow<QuilBytesProvider>();

    protected override IEnumerator execute()
    {
        yield return !QuilBytesProvider.IsOpen ? new PresentMOTD()
            : !provider.Initialized ? new Noop()
            : provider is { HaveUnseenAlert: true, QuilBytesPromptData: [{ } alert, ..] }
            ? new ShowQuilByteAlert(alert.TryGetOne<BasicDescription>()?.Description, alert.TryGetOne<QuilByteTileHashData>())
            : new ShowQuilBytes();
    }
}
