/*
 * Plays out the end of a game, or of watching one, depending on which message the command was
 * built from. It first waits for the scene to settle, then chooses by scene: on the board it runs
 * leave or showEnd step by step, elsewhere it does nothing or sends the player to the landing
 * screen. Both ways call MatchAnimationEnded before the match goes on, whether GoOn is then called
 * here, after a prompt or by the result dialog.
 */
using System.Collections;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.end;

/// <summary>Shows how a game has ended, and lets the player go. Whoever only watched and does so no longer goes at once.</summary>
public sealed class EndGame : Command
{
    /// <summary>How the server says that nobody is to blame.</summary>
    private const string crash = "ServerCrash";

    private const string kicked = "Kicked";

    /// <summary>
    /// Each constructor sets one of these and leaves the other null, so a null end tells execute to
    /// use stopped.
    /// </summary>
    private readonly GameEnded? end;
    private readonly StoppedObserving? stopped;

    [MessageCommandConstructor]
    public EndGame(GameEnded message) => end = message;

    public EndGame(StoppedObserving message) => stopped = message;

    protected override IEnumerator execute()
    {
        // A match can end while its board is made ready.
        while ((Finder.TryFind(out TransitionMutex? mutex) && mutex.TransitioningTo == VtrScenes.Playmat)
            || (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.MatchQueue && Finder.FindOrThrow<CurrentMatch>().InMatch))
        {
            yield return null;
        }

        switch (VtrScenesUtil.GetCurrentVtrScene())
        {
            case VtrScenes.Playmat:
                foreach (var step in end is null ? leave(Finder.FindOrThrow<CurrentMatch>(), stopped!) : showEnd(Finder.FindOrThrow<CurrentMatch>(), end))
                {
                    yield return step;
                }

                break;
            // The loop above ends here only when InMatch is false, so there is no board on which
            // to show an end.
            case VtrScenes.MatchQueue: break;
            case var scene:
                Log.Error($"While in non-playmat scene ({scene}), received unexpected GameEnded message: {end} " +
                    $"or possibly an unexpected StoppedObserving message: {stopped}");
                yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt("match.endgame.unexpected"));
                yield return new SceneTransition(VtrScenes.Landing);
                break;
        }
    }

    private static IEnumerator leave(CurrentMatch match, StoppedObserving message)
    {
        match.MatchAnimationEnded(message.GameID!);
        match.GoOn();

        if (message.Reason != kicked)
        {
            yield break;
        }

        // GoOn has only just been called, so the prompt waits until neither the board nor the
        // curtain is the current scene.
        while (VtrScenesUtil.GetCurrentVtrScene() is VtrScenes.Playmat or VtrScenes.Curtain)
        {
            yield return null;
        }

        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt("observer.kicked.body.label", "observer.kicked.header.label"));
    }

    private static IEnumerator showEnd(CurrentMatch match, GameEnded message)
    {
        match.StartEndingAnimation();

        // A puzzle begun anew has PlayedGameEndAnimation set beforehand and skips the effect, as
        // does a game without a loser or one that ended by a crash.
        if (!match.PlayedGameEndAnimation && match.FindLoser(message.LoserMap) is { } loser && !message.LoserMap.ContainsValue(crash))
        {
            var isDefeat = loser == match.AnimationEntities!.Player1.Player;
            var animation = isDefeat ? match.Settings.AlternateDefeatAnimation : match.Settings.AlternateVictoryAnimation;

            foreach (var step in new AnimateGameEndCommand(loser.EntityID, animation))
            {
                yield return step;
            }
        }

        // What comes after the match has ended is not taken any more.
        foreach (var step in new WaitForAllEndOfGameMessages())
        {
            // The wait gives up after ten seconds. Its Status isn't read here, so the end is then
            // shown from the message alone.
            yield return step;
        }

        yield return null;
        match.MatchAnimationEnded(message.GameID!);

        // The queue in which this runs ends with the match, so the rest needs nobody to go on with it.
        if (!Finder.TryFind(out EndGameDialogRenderer? dialog))
        {
            yield break;
        }

        var hasLost = message.LoserMap.ContainsKey(match.Player1AccountID!);

        if (message.LoserMap.ContainsValue(crash))
        {
            // Started by itself instead of yielded, so that the prompt and the GoOn after it don't
            // depend on this queue.
            CommandUtil.Execute(tellOfCrash(match));
        }
        else if (hasLost ? match.Settings.ShowDefeatScreen : match.Settings.ShowVictoryScreen)
        {
            // The match goes on from here only when the dialog calls GoOn.
            dialog.Show(message);
        }
        else
        {
            // Without a screen there is nothing to press, so the match goes on at once, as when a
            // puzzle is retried and ShowDefeatScreen is false.
            match.GoOn();
        }
    }

    private static IEnumerator tellOfCrash(CurrentMatch match)
    {
        yield return new DisplayVantrelPrompt(VantrelModalScope.Application, new OkPrompt("general.gamecrash.body"));
        match.GoOn();
    }
}
