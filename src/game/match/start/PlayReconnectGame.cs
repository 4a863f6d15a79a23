using System.Collections;
using vantrel.cards;
using vantrel.decks.select;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.match;
using vrk.core.matchmaking;

namespace vantrel.match.start;

/// <summary>Leads the player back into a match that went on without them.</summary>
public sealed class PlayReconnectGame(GameID game) : PlayGameCommand
{
    private Reconnect? request;

    protected override GameModes GameMode => GameModes.None;

    protected override bool CancelAllowed => request is { CanBeLeft: true };

    protected override VtrScenes CancelScene => VtrScenes.Landing;

    protected override IFailable getMatchRequest(SelectDeck? selection) => request = new Reconnect(game);

    protected override IEnumerator postMatchRequestWhenFailed(IFailable failed)
    {
        if (request is not { WasLeft: true })
        {
            var isOver = failed.Status.Code == MatchmakingErrorCodes.GAME_DOES_NOT_EXIST;
            yield return new DisplayVantrelPrompt(
                VantrelModalScope.Session, new OkPrompt(isOver ? "reconnect.failed" : BaseSelectDeck.DescribeRefusal(failed.Status)));
        }
    }
}
