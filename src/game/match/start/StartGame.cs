/*
 * Holds back the start of a game until the board is on screen, then runs the opening in a fixed
 * order: the demo's controller map if it is wanted, the note to CurrentMatch, the avatars'
 * entrance and the opponent's words.
 */
using System.Collections;
using vantrel.cards;
using vantrel.demoMode;
using vantrel.match.hud;
using vantrel.match.messages;
using vantrel.match.state;
using vantrel.navigation;
using vrk.core.match.commands;

namespace vantrel.match.start;

/// <summary>A game begins, as soon as the player sees the board.</summary>
[method: MessageCommandConstructor]
public sealed class StartGame(StartGameEffect message) : Command
{
    protected override IEnumerator execute()
    {
        // That the board is the current scene isn't enough: a transition that still leads to it
        // keeps the wait going.
        while (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Playmat
            || (Finder.TryFind(out TransitionMutex? mutex) && mutex.TransitioningTo == VtrScenes.Playmat))
        {
            yield return null;
        }

        if (DemoMode.Activated && DemoMode.ShowControllerMap)
        {
            yield return new ShowDemoModeControllerMap();
        }

        Finder.FindOrThrow<CurrentMatch>().GameStarted(message.GameID!, message.Num);

        // Some matches begin in the middle.
        if (AnimationMatchData.Find() is { Initialized: true, CurrentPhase: Phases.StartGame } && Finder.TryFind(out AvatarEffects? players))
        {
            yield return players.DisplayAvatarPresentSlideIn();
        }

        // Finds out by itself whether there is anything to show.
        yield return new ShowOpponentsWords();
    }
}
