using vantrel.cards;
using vantrel.decks.select;
using vantrel.match.start;
using vrk.core.errors;
using vrk.core.match;

namespace vantrel.match.observing.staff;

/// <summary>Leads staff to a match that the server has chosen for them.</summary>
public sealed class PlayForcedAdminObserverGame(GameID game) : PlayGameCommand
{
    protected override GameModes GameMode => GameModes.SpectatedGame;

    protected override IFailable getMatchRequest(SelectDeck? selection) => new RequestlessMatchRequest(game);
}
