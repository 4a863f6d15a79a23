using System.Collections;
using vantrel.cards;
using vantrel.decks.select;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.match;

namespace vantrel.match.start;

/// <summary>Leads the player back into a match that went on without him.</summary>
public sealed class PlayReconnectGame(GameID game) : PlayGameCommand
{
    protected override GameModes GameMode => GameModes.None;

    protected override bool CancelAllowed => false;

    protected override VtrScenes CancelScene => VtrScenes.Landing;

    protected override MatchRequest getMatchRequest(SelectDeck? selection) => new Reconnect(game);

    protected override IEnumerator postMatchRequestWhenFailed()
    {
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt("reconnect.failed"));
    }
}
