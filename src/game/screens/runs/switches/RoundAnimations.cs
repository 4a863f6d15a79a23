using vantrel.campaigns.nodes;
using vantrel.context;
using vantrel.runs.line;
using vrk.core.data;
using vrk.engine.animation;

namespace vantrel.runs.switches;

/// <summary>Tells the animator beside it whether the opponent is next.</summary>
public sealed class AnimateCurrentEvent : VersionedSubscriber<RoundData>
{
    [Authored]
    private string parameterName = "CurrentEvent";

    protected override void dirtyUpdate() => this.GetComponentOrThrow<Animator>().SetBool(parameterName, Model!.RoundState == OpponentStatus.Available);
}

/// <summary>Tells the animator beside it how the player stands with the opponent.</summary>
public sealed class AnimateRoundState : VersionedSubscriber<RoundData>
{
    [Authored]
    private string animStateName = "Unavailable";

    [Authored]
    private ValueByState[] valuesByState = [];

    protected override void dirtyUpdate() => this.GetComponentOrThrow<Animator>()
        .SetBool(animStateName, Array.Find(valuesByState, one => one.OpponentStatus == Model!.RoundState)?.SetStateTrue == true);
}

/// <summary>What an animator is told in a state; nothing is false.</summary>
public sealed class ValueByState
{
    [Authored]
    public OpponentStatus OpponentStatus;

    [Authored]
    public bool SetStateTrue = true;
}

/// <summary>Tells the animator beside it how many stand in the line.</summary>
public sealed class AnimateListSize : VersionedSubscriber<RoundListData>
{
    [Authored]
    private string parameterName = "SelectedIndex";

    protected override void dirtyUpdate() =>
        this.GetComponentOrThrow<Animator>().SetInteger(parameterName, Model!.Rounds.Count - Model.GetCurrentNumLostRounds());
}

/// <summary>Tells the animator beside it the place of the opponent whom the player looks at.</summary>
public sealed class AnimateSelectedIndex : VersionedSubscriber<RoundListData>
{
    [Authored]
    private string parameterName = "SelectedIndex";

    [Authored]
    private RoundNodes nodes = null!;

    protected override ulong version => base.version + Model!.GetOne<SelectedData>().Version;

    protected override void dirtyUpdate()
    {
        if (Model!.GetOne<SelectedData>().Selected?.TryGetOne<RoundData>() is { } round)
        {
            this.GetComponentOrThrow<Animator>().SetInteger(parameterName, nodes.GetNodeRendererIndexByRoundData(round));
        }
    }
}

/// <summary>Has the animator beside it show a win, once after each.</summary>
public sealed class AnimateRoundNodeCompletion : VersionedSubscriber<RoundData>
{
    [Authored]
    private string animCompletionBool = "Completed";

    [Authored]
    private string animSaturatedBool = "Selected";

    [Authored]
    private string animLockedBool = "Locked";

    [Authored]
    private string showCompletionBool = "ShowCompletion";

    protected override void dirtyUpdate()
    {
        var animator = this.GetComponentOrThrow<Animator>();
        animator.SetBool(animCompletionBool, Model!.RoundState == OpponentStatus.Complete && !Model.ShowInPreWinState);

        if (Model.ShowInPreWinState)
        {
            animator.SetBool(animSaturatedBool, true);
            animator.SetBool(animLockedBool, false);
        }
        else if (Model.LastWonRound && ContextObjectUtil.GetContextObjectByComponent<EventStateDisplay>(GoToEvents.ContextName) is { PerformWinCelebration: true } display)
        {
            animator.SetTrigger(showCompletionBool);
            display.PerformWinCelebration = false;
        }
    }
}
