using vantrel.cards;
using vantrel.context;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.match.start;

/// <summary>Asks for a match against the computer, for which the player needs no deck.</summary>
public sealed class RequestSinglePlayerDemoMatchCommand : MatchRequest
{
    protected override IRequest GetRequest() => new VantrelRequestSinglePlayerDemoMatch();

    protected override void extendMatchContext(DataComposition context) => context.Add(new GameMode { Mode = GameModes.Demo });
}
