using System.Collections;
using vantrel.navigation;
using vantrel.prompts;

namespace vantrel.runs.line;

/// <summary>Lets the player give up their run, once they have read what that brings.</summary>
public sealed class ResignEventButton : Subscriber<RoundListData>
{
    /// <summary>Whoever wins fewer loses a star.</summary>
    public const int WinsForStars = 3;

    private StepTask? asking;

    public void Resign()
    {
        if (asking is not { IsEnded: false } && Finder.TryFind(out EventData? run) && !run.PendingQuit)
        {
            asking = StartTask(ask(run));
        }
    }

    /// <summary>Gets the player what a run has brought that is over.</summary>
    public void Claim()
    {
        if (Finder.TryFind(out EventData? run))
        {
            run.ClaimRewards();
        }
    }

    private IEnumerator ask(EventData run)
    {
        var chests = string.Join(", ", Model!.GetCurrentChestRewards().Select(static chest => L.LT($"runs.chest.{chest}")));
        var words = chests.Length > 0 ? L.LT("runs.giveup.words", chests) : L.LT("runs.giveup.nothing");

        if (Model.GetCurrentNumCompletedRounds() < WinsForStars && new EventRank(run.GameMode).Stars > 0)
        {
            words += $"\n{L.LT("runs.giveup.star")}";
        }

        var question = BinaryPrompt.BeforeLoss(words, "runs.giveup.no", "runs.giveup", "runs.giveup.title");
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

        if (question.Result)
        {
            run.QuitGame();
        }
    }
}
