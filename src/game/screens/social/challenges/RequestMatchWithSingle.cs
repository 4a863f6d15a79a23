/*
 * Sends a challenge with the chosen deck and no match options, and marks the match context as a
 * challenge; if it fails, PlayOutgoingChallengeGame reads from its state whether and why the
 * friend refused.
 */
using vantrel.cards;
using vantrel.context;
using vantrel.match.start;
using vrk.core.account;
using vrk.core.decks;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.social.challenges;

/// <summary>Asks a friend for a match, and waits for their answer.</summary>
public sealed class RequestMatchWithSingle(AccountID opponentId, SerializableDeck selectedDeck) : MatchRequest
{
    protected override IRequest GetRequest() => new RequestMatchWithSpecificClient(opponentId, selectedDeck, matchOptions: null);

    protected override void extendMatchContext(DataComposition context) => context.Add(new GameMode { Mode = GameModes.Challenge });
}
