using vantrel.cards;
using vrk.core.match;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.match.start;

/// <summary>
/// Asks for a match against one of the server's own opponents, who also gives the player their deck. Players come to all that there are by
/// campaigns and puzzles; this is the way to one that stands alone, such as those in which developers try something.
/// </summary>
/// <param name="solitaireID">Which one.</param>
/// <param name="gameMode">What it is played for.</param>
public sealed class RequestSinglePlayerMatchCommand(SolitaireID solitaireID, GameModes gameMode) : MatchRequest
{
    protected override IRequest GetRequest() =>
        new VantrelRequestSinglePlayerMatch(solitaireID, options: new Dictionary<string, string> { ["ClientGameMode"] = gameMode.ToString() });
}
