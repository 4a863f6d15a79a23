using vantrel.cards;
using vantrel.decks.select;
using vantrel.match.start;
using vrk.core.match;

namespace vantrel.match.observing;

/// <summary>Leads staff to a match that the server has them watch.</summary>
public sealed class PlayForcedAdminObserverGame(GameID game) : PlayGameCommand
{
    protected override GameModes GameMode => GameModes.SpectatedGame;

    protected override bool CancelAllowed => false;

    protected override IFailable getMatchRequest(SelectDeck? selection) => new RequestlessMatchRequest(game);
}
