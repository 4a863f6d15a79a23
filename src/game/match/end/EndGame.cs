using System.Collections;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.end;

/// <summary>Shows how a game has ended, and lets the player go.</summary>
[method: MessageCommandConstructor]
public sealed class EndGame(GameEnded message) : Command
{
    /// <summary>How the server says that nobody is to blame.</summary>
    private const string crash = "ServerCrash";

    protected override IEnumerator execute()
    {
        while (Finder.TryFind(out TransitionMutex? mutex) && mutex.TransitioningTo == VtrScenes.Playmat)
        {
            yield return null;
        }

        switch (VtrScenesUtil.GetCurrentVtrScene())
        {
            case VtrScenes.Playmat:
                foreach (var step in showEnd(Finder.FindOrThrow<CurrentMatch>()))
                {
                    yield return step;
                }

                break;
            case VtrScenes.MatchQueue: break;
            case var scene:
                Log.Error($"While in non-playmat scene ({scene}), received unexpected GameEnded message: {message}");
                yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt("match.endgame.unexpected"));
                yield return new SceneTransition(VtrScenes.Landing);
                break;
        }
    }

    private IEnumerator showEnd(CurrentMatch match)
    {
        match.StartEndingAnimation();

        if (!match.PlayedGameEndAnimation && match.FindLoser(message.LoserMap) is { } loser && !message.LoserMap.ContainsValue(crash))
        {
            foreach (var step in new AnimateGameEndCommand(loser, loser == match.AnimationEntities!.Player1.Player ? match.AlternateDefeatAnimation : match.AlternateVictoryAnimation))
            {
                yield return step;
            }
        }

        // What comes after the match has ended is not taken any more.
        foreach (var step in new WaitForAllEndOfGameMessages())
        {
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
            CommandUtil.Execute(tellOfCrash(match));
        }
        else if (hasLost ? match.ShowDefeatScreen : match.ShowVictoryScreen)
        {
            dialog.Show(message);
        }
        else
        {
            match.GoOn();
        }
    }

    private static IEnumerator tellOfCrash(CurrentMatch match)
    {
        yield return new DisplayVantrelPrompt(VantrelModalScope.Application, new OkPrompt("general.gamecrash.body"));
        match.GoOn();
    }
}
