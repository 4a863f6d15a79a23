using System.Collections;
using vantrel.cards;
using vantrel.decks.select;

namespace vantrel.match.start;

/// <summary>A match against the computer, at once and without a deck.</summary>
/// <inheritdoc cref="PlayGameCommand"/>
public sealed class PlaySoloDemoGame(bool loadMatchQueue = true) : PlayGameCommand(loadMatchQueue: loadMatchQueue)
{
    /// <summary>Enough to read where one is, in seconds.</summary>
    private const float delay = 2;

    protected override GameModes GameMode => GameModes.Demo;

    protected override bool CancelAllowed => false;

    protected override IEnumerator getPreMatchRequestCommand() => new Wait(delay);

    protected override MatchRequest getMatchRequest(SelectDeck? selection) => new RequestSinglePlayerDemoMatchCommand();
}
