/*
 * Maps a game mode and the state of its run to the command that takes the player onwards; the
 * caller has to execute it.
 */
using vantrel.cards;
using vantrel.decks.formats;
using vantrel.runs.crucible;
using vantrel.runs.gauntlet;
using vantrel.runs.picks;

namespace vantrel.runs;

/// <summary>Leads players on with their runs.</summary>
public static class CommonCommandsUtil
{
    /// <summary>What goes on with the run of a mode, or begins one; null where nothing does.</summary>
    public static Command? GenerateCommandForLaunchingGameMode(GameModes mode, EventState? run)
    {
        switch (mode)
        {
            // The cases with a state come first, since the general one further down takes the same
            // modes.
            case GameModes.Gauntlet when run?.State == EventState.EventStatus.Initial:
                return new PlayGauntletGame(requireDeckSelection: true, PregameDeckFormatUtil.GetDeckFormatIDFromPrefs());
            case GameModes.Draft or GameModes.Forge when run?.State == EventState.EventStatus.Drafting:
                return new GoToDraft(mode);
            case GameModes.Crucible when run?.State == EventState.EventStatus.Initial:
                return new CrucibleBuyinCommand();
            case GameModes.Crucible when run?.State == EventState.EventStatus.Drafting:
                // The choice comes first, and the page of events may follow it.
                return new SelectCrucibleDraftChoice().ThenMaybe(new GoToEvents(GameModes.Crucible, wonMatch: false)).AsCommand();
            // Takes these modes in other states, or with no run at all: a Gauntlet in progress
            // goes to its page of events.
            case GameModes.Crucible or GameModes.Gauntlet or GameModes.Draft or GameModes.Forge or GameModes.Event:
                return new GoToEvents(mode, wonMatch: false);
            default:
                Log.Warning($"Mode {mode} is not handled by this method.");
                return null;
        }
    }
}
