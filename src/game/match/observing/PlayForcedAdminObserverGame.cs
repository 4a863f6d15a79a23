using vantrel.cards;
using vantrel.decks.select;
using vantrel.match.start;
using vantrel.navigation;
using vrk.core.match;

namespace vantrel.match.observing;

/// <summary>Leads staff to a match that the server has them watch.</summary>
public sealed class PlayForcedAdminObserverGame(GameID game) : PlayGameCommand
{
    protected override GameModes GameMode => GameModes.SpectatedGame;

    protected override bool CancelAllowed => false;

    /// <summary>They are led away from any screen, also from one that is empty without whoever brought them there.</summary>
    protected override VtrScenes CancelScene => VtrScenes.Landing;

    protected override IFailable getMatchRequest(SelectDeck? selection) => new RequestlessMatchRequest(game);
}
