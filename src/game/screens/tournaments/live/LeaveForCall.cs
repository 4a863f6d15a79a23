using System.Collections;
using vantrel.match.end;
using vantrel.match.start;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.errors;

namespace vantrel.tournaments.live;

/// <summary>
/// Frees players who want to go where others wait for them. They say what becomes of a deck that they haven't saved, and whoever plays gives up
/// that match. It fails if they would rather stay.
/// </summary>
public sealed class LeaveForCall : Command, IFailable
{
    private readonly CurrentMatch match = Finder.FindOrThrow<CurrentMatch>();

    public ErrorInfo Status { get; private set; }

    /// <summary>Whether the player is led into a match already, be it that its time is up.</summary>
    private static bool isTooLate => CommandRegistry.IsRunning<EnterForcedStartGame>() || PlayScheduledGame.IsOnTheWay;

    protected override IEnumerator execute()
    {
        // Whoever has just pressed a result away is on the way out of that match already, maybe into the next one.
        yield return new While(static () => EndOtherWays.HasToWait);

        if (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat)
        {
            yield return match.IsObserving ? stopWatching() : giveUp();
        }
        else if (!PlayGameCommand.IsAnyUnderWay)
        {
            var leave = new EndorseSceneTransition();
            yield return leave;
            Status = leave.Status;
        }

        if (isTooLate)
        {
            Status = CoreErrors.GENERIC_INTERRUPTION;
        }
        else if (Status.Succeeded)
        {
            yield return new EndOtherWays();

            if (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat)
            {
                yield return new SceneTransition(VtrScenes.Curtain);
                match.Leave();
            }
        }
    }

    private IEnumerator giveUp()
    {
        var game = match.GameID;

        if (match is { InMatch: true, ReceivedMatchEndMessage: false })
        {
            LocalizedString cost = match.DefeatCounts ? $"{L.LT("tournaments.call.giveUp")}\n{L.LT("match.resign.counts")}" : "tournaments.call.giveUp";
            var question = BinaryPrompt.BeforeLoss(cost, "match.resign.stay", "match.resign");
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

            if (!question.Result || isTooLate || match.GameID != game)
            {
                Status = CoreErrors.GENERIC_INTERRUPTION;
                yield break;
            }

            match.Resign();
            var end = new WaitForAllEndOfGameMessages();
            yield return end;

            if (end.Status.Failed)
            {
                // A server that doesn't let go of the match would let the player into no other one.
                SessionProvider.Find().Terminate(ZarnSession.DisconnectReasons.Timeout);
                Status = end.Status;
                yield break;
            }
        }
    }

    /// <summary>The way out is the usual one.</summary>
    private IEnumerator stopWatching()
    {
        match.AccountToObservePostGame = null;
        match.Resign();
        yield return new While(static () => VtrScenesUtil.GetCurrentVtrScene() is VtrScenes.Playmat or VtrScenes.Curtain
            || Finder.FindOrThrow<TransitionMutex>().Transitioning);
    }
}
