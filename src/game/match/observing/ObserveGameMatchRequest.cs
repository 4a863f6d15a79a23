/*
 * Asks the server to let the player watch somebody's match, and listens for a refusal only while
 * the base class's run lasts. The reason stays in ErrorMsg, which PlayObserverGame reads
 * afterwards.
 */
using System.Collections;
using vantrel.match.start;
using vrk.core.account;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.match.observing;

/// <summary>Asks to watch the match that somebody plays.</summary>
public sealed class ObserveGameMatchRequest(AccountID player) : MatchRequest
{
    /// <summary>Why the player can't; null if they can.</summary>
    public LocalizableText? ErrorMsg { get; private set; }

    protected override IRequest GetRequest() => new ObserveGameForAccountID(player);

    protected override IEnumerator execute()
    {
        var session = SessionProvider.Find();
        // Added before the base run begins, so that a quick refusal isn't missed.
        session.AddListener<ObserveGameError>(noteRefusal);

        try
        {
            foreach (var step in base.execute())
            {
                yield return step;
            }
        }
        finally
        {
            // In a finally, so that the listener also goes when the run throws or is disposed of
            // early.
            session.RemoveListener<ObserveGameError>(noteRefusal);
        }
    }

    private void noteRefusal(ObserveGameError message) => ErrorMsg = message.Error;
}
