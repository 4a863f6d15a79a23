using System.Collections;
using vantrel.cards;
using vantrel.decks.select;
using vantrel.navigation;
using vrk.core.decks;

namespace vantrel.runs.gauntlet;

/// <summary>The next match of the gauntlet.</summary>
/// <param name="requireDeckSelection">Whether the player chooses a deck and begins a gauntlet with it.</param>
/// <param name="deckFormatID">The format of the decks that they are shown first.</param>
public sealed class PlayGauntletGame(bool requireDeckSelection, DeckFormatID deckFormatID)
    : PlayRunGame(requireDeckSelection ? isBack => new SelectDeck(GameModes.Gauntlet, deckFormatID, isBack) : null)
{
    protected override GameModes GameMode => GameModes.Gauntlet;

    /// <summary>A gauntlet that has begun keeps its deck, also if its first match hasn't.</summary>
    protected override bool ChoosesAgain => base.ChoosesAgain && !hasBegun;

    private static bool hasBegun => GameModeProvider.Find().GetStateForMode(GameModes.Gauntlet)?.State != EventState.EventStatus.Initial;

    protected override IFailable getMatchRequest(SelectDeck? selection) =>
        selection is not null && !hasBegun ? new BeginSurvival(selection).ThenMaybe(new RequestSurvivalGame()) : new RequestSurvivalGame();

    /// <summary>Whoever has chosen a deck hasn't seen their gauntlet yet.</summary>
    protected override IEnumerator leaveQueue()
    {
        if (!base.ChoosesAgain)
        {
            yield return base.leaveQueue();
            yield break;
        }

        yield return new WaitForOtherTransition();
        CommandUtil.Execute(new GoToEvents(GameModes.Gauntlet, wonMatch: false));
        yield return new WaitForOtherTransition();
    }
}
