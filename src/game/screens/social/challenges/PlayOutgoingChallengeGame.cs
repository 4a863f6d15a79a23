/*
 * Plays the side that asks. The friend gets the request only with a chosen deck, so decline()
 * stays empty here: whoever leaves the choice has nothing to take back. While the player chooses,
 * losing this friend interrupts the choice; once the request has failed, its refusal or its error
 * code picks the message.
 */
using System.Collections;
using vantrel.decks.select;
using vantrel.match.start;
using vantrel.social;
using vantrel.social.friends;
using vrk.core.account;
using vrk.core.errors;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.social.challenges;

/// <summary>The player wants to play against a friend.</summary>
public sealed class PlayOutgoingChallengeGame(AccountID opponent) : ChallengeGame
{
    private readonly IVantrelSocialProvider friends = Finder.FindOrThrow<IVantrelSocialProvider>();

    protected override AccountID opponentID => opponent;

    protected override string interruption => "friendchallenge.canceled.unfriend.message.label";

    protected override IFailable getMatchRequest(SelectDeck? selection) => new RequestMatchWithSingle(opponent, selection!.GetSerializedDeck()!);

    protected override IEnumerator postMatchRequestWhenFailed(IFailable request)
    {
        // A refusal by the other side goes first, and its reason picks the text; any reason
        // besides Timeout and Unavailable counts as a plain rejection. Without a refusal the
        // status code decides: INVALID_DECK, for instance, gives the text about the deck, while a
        // code not listed gives null.
        var why = request is MatchRequest { RequestState: { Rejected: true, Refusal: var refusal } } ? refusal switch
        {
            MatchRequestFailureType.Timeout => "dialog.challengeunanswered.body",
            MatchRequestFailureType.Unavailable => "dialog.challengeunavailable.body",
            _ => "dialog.challengerejected.body",
        }
        : request.Status.Code switch
        {
            MatchmakingErrorCodes.COULD_NOT_JOIN_QUEUE_UNSPECIFIC => "dialog.joinqueuefailed.reasonunknown.body",
            MatchmakingErrorCodes.INVALID_DECK => "dialog.joinqueuefailed.invaliddeck.body",
            MatchmakingErrorCodes.SPECIFIC_CLIENT_NOT_ONLINE => "dialog.challengefailed.specificclientnotonline.body",
            MatchmakingErrorCodes.SPECIFIC_CLIENT_ALREADY_INGAME => "dialog.challengeunavailable.body",
            MatchmakingErrorCodes.SPECIFIC_CLIENT_IN_QUEUE => "dialog.challengefailed.specificclientalreadyinqueue.body",
            _ => null,
        };

        // Null means that there is no text of its own for this failure, so the base class handles
        // it.
        yield return why is not null ? tell(why) : base.postMatchRequestWhenFailed(request);
    }

    protected override void listen() => friends.OnFriendRemoved += interruptIfGone;

    protected override void endListening() => friends.OnFriendRemoved -= interruptIfGone;

    private void interruptIfGone(Friend friend)
    {
        // The event comes for any friend who is removed, and only the one being challenged ends
        // the choice.
        if (friend.AccountID.Equals(opponent))
        {
            interrupt();
        }
    }
}
