using System.Collections;
using vantrel.data;
using vantrel.navigation;
using vantrel.news.older;
using vantrel.news.tiles;

namespace vantrel.news;

/// <summary>Tells a player who has signed in what is new. Without anything it ends at once.</summary>
public sealed class PresentNews : Command, IInterruptable
{
    private readonly QuilBytesProvider provider = Finder.FindOrThrow<QuilBytesProvider>();

    /// <summary>A link there has led the player on, or they were elsewhere before the news came.</summary>
    public bool Interrupted { get; private set; }

    public void Interrupt() => Interrupted = true;

    protected override IEnumerator execute()
    {
        if (QuilBytesProvider.IsOpen)
        {
            yield return new While(() => !provider.Initialized).InterruptAfter(ShowQuilBytes.Patience);

            // Over a match that has begun meanwhile nobody would read them. Whoever comes home hears there of all that follows.
            Interrupted |= !VtrScenesUtil.IsStayingAt(VtrScenes.Landing);
            yield return new WaitForHome(VtrScenes.Login);
        }

        yield return !QuilBytesProvider.IsOpen ? new PresentMOTD()
            : !provider.Initialized ? new Noop()
            : provider is { HaveUnseenAlert: true, QuilBytesPromptData: [{ } alert, ..] }
            ? new ShowQuilByteAlert(alert.TryGetOne<BasicDescription>()?.Description, alert.TryGetOne<QuilByteTileHashData>())
            : new ShowQuilBytes();
        Interrupted |= VtrScenesUtil.GetCurrentVtrScene() is not (VtrScenes.Landing or VtrScenes.DemoLanding);
    }
}
