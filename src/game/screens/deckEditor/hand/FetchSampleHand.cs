using System.Collections;
using vantrel.notices;

namespace vantrel.deckEditor.hand;

/// <summary>Has the server deal a first hand of the deck as it is now, and shows it. Whoever waits in vain is told.</summary>
/// <param name="isRedraw">Whether the player puts back the hand that they see.</param>
public sealed class FetchSampleHand(bool isRedraw) : Command
{
    /// <summary>For all of it, in seconds.</summary>
    public const float TIMEOUT = 10;

    private SampleHand? result;

    protected override IEnumerator execute()
    {
        var (provider, session) = (Finder.FindOrThrow<SampleHandProvider>(), SessionProvider.Find());
        provider.Showing = false;
        session.AddListener<SampleHand>(take);

        try
        {
            session.Write(new GetSampleHand(Finder.FindOrThrow<DeckEditScene>().Model.AsSerializableDeck(), isRedraw));
            yield return new While(() => result is null || !provider.ReadyForNewCards).InterruptAfter(TIMEOUT);
        }
        finally
        {
            session.RemoveListener<SampleHand>(take);
        }

        if (result is null)
        {
            Log.Error($"Did not receive SampleHand after {TIMEOUT:0} second(s).");
            Toaster.Refuse("deckEdit.sampleHand.failed");
            yield break;
        }

        provider.Set(result);
        yield return null;
        provider.Showing = true;
    }

    private void take(SampleHand hand) => result = hand;
}
