/*
 * Answers a friend's challenge with the chosen deck, naming by its path the request that is
 * answered, and marks the match context as a challenge, just as RequestMatchWithSingle does for
 * the side that asks.
 */
using vantrel.cards;
using vantrel.context;
using vantrel.match.start;
using vrk.core.account;
using vrk.core.decks;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.social.challenges;

/// <summary>Says yes to a friend who wants to play.</summary>
public sealed class AcceptMatchRequest(AccountID opponentId, string path, SerializableDeck selectedDeck) : MatchRequest
{
    protected override IRequest GetRequest() => new AcceptMatchWithSpecificClient(path, opponentId, selectedDeck);

    protected override void extendMatchContext(DataComposition context) => context.Add(new GameMode { Mode = GameModes.Challenge });
}
