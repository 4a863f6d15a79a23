/*
 * Plays the side that was asked. ChallengeGame runs the choice of a deck between listen() and
 * endListening(); this class says which messages cut it short, what is sent with the deck and how
 * the friend hears of a refusal. The path and the opponent go into both the yes and the no, so
 * that either answers the same request.
 */
using System.Collections;
using vantrel.decks.select;
using vrk.core.account;
using vrk.core.errors;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.social.challenges;

/// <summary>The player has said yes to a friend who wants to play.</summary>
/// <param name="path">What the server calls the friend's request.</param>
public sealed class PlayIncomingChallengeGame(AccountID opponent, string path) : ChallengeGame
{
    protected override bool IsSyncGame => true;

    protected override AccountID opponentID => opponent;

    protected override string interruption => "dialog.challengecancelled.body";

    /// <summary>
    /// Counts on a selection that holds a deck; the case without one ends in decline() instead.
    /// </summary>
    protected override IFailable getMatchRequest(SelectDeck? selection) => new AcceptMatchRequest(opponent, path, selection!.GetSerializedDeck()!);

    /// <summary>Nobody waits for somebody who is called to another match.</summary>
    protected override IEnumerator onMatchRequestError(ErrorInfo error)
    {
        // The friend still waits for an answer at this point, so they get a refusal before the
        // base class deals with the error.
        if (error.Code == MatchmakingErrorCodes.ALREADY_IN_GAME)
        {
            decline();
        }

        return base.onMatchRequestError(error);
    }

    protected override IEnumerator postMatchRequestWhenFailed(IFailable request)
    {
        yield return tell("dialog.challengeunavailable.body");
    }

    /// <summary>
    /// Either message means that the request is gone, and interrupt() then ends the choice. Each
    /// listener added here needs its counterpart in endListening(), or a later message would still
    /// reach this command.
    /// </summary>
    protected override void listen()
    {
        SessionProvider.Find().AddListener<MatchRequestRejected>(interrupt);
        SessionProvider.Find().AddListener<MatchRequestCancelled>(interrupt);
    }

    protected override void endListening()
    {
        SessionProvider.Find().RemoveListener<MatchRequestRejected>(interrupt);
        SessionProvider.Find().RemoveListener<MatchRequestCancelled>(interrupt);
    }

    protected override void decline() => SessionProvider.Find().Write(new RejectMatchWithSpecificClient(path, opponent));
}
