using System.Collections;
using vantrel.cards;
using vantrel.decks.select;

namespace vantrel.match.start;

/// <summary>A match against the computer, at once and without a deck.</summary>
/// <inheritdoc cref="PlayGameCommand"/>
public sealed class PlaySoloDemoGame(bool loadMatchQueue = true) : PlayGameCommand(loadMatchQueue: loadMatchQueue)
{
    protected override GameModes GameMode => GameModes.Demo;

    protected override bool CancelAllowed => false;

    protected override IEnumerator getPreMatchRequestCommand(bool isRetry) => new Wait(DEFAULTPVEDELAY);

    protected override IFailable getMatchRequest(SelectDeck? selection) => new RequestSinglePlayerDemoMatchCommand();
}
