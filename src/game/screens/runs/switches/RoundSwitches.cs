using vantrel.campaigns.nodes;
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.runs.switches;

/// <summary>Shows objects where the player has beaten the opponent.</summary>
public sealed class SetActiveFromWin : VersionedSubscriber<RoundData>
{
    [Authored]
    private SceneObject[] objectsToSetActiveStatus = [];

    protected override void dirtyUpdate() => Array.ForEach(objectsToSetActiveStatus, one => one.SetActive(Model!.RoundState == OpponentStatus.Complete));
}

/// <summary>Shows what is drawn on its object where the player has beaten the opponent, or is about to see that.</summary>
public sealed class SetEnabledWithWin : VersionedSubscriber<RoundData>
{
    private Visual image = null!;

    protected override void start()
    {
        image = this.GetComponentOrThrow<Visual>();
        image.Enabled = false;
        base.start();
    }

    protected override void dirtyUpdate() => image.Enabled = Model!.RoundState == OpponentStatus.Complete || Model.ShowInPreWinState;
}

/// <summary>Lets the control beside it be used where the player has lost.</summary>
public sealed class SetInteractableWithLoss : VersionedSubscriber<RoundData>
{
    protected override void start()
    {
        this.GetComponentOrThrow<Selectable>().Interactable = false;
        base.start();
    }

    protected override void dirtyUpdate() => this.GetComponentOrThrow<Selectable>().Interactable = Model!.IsLoss;
}

/// <summary>Lets the control beside it be used where the match is over.</summary>
public sealed class DisableWhenUnavailable : VersionedSubscriber<RoundData>
{
    protected override void dirtyUpdate() => this.GetComponentOrThrow<Selectable>().Interactable = Model!.RoundState is OpponentStatus.Complete or OpponentStatus.Lost;
}

/// <summary>Lets the control beside it be used once the opponent is next. After that it stays so.</summary>
public sealed class SetInteractableFromCurrentEvent : VersionedSubscriber<RoundData>
{
    protected override void dirtyUpdate()
    {
        if (Model!.RoundState == OpponentStatus.Available)
        {
            this.GetComponentOrThrow<Selectable>().Interactable = true;
            this.GetComponentOrThrow<Animator>().SetTrigger("Unavailable");
        }
    }
}

/// <summary>Shows one object for a win and another for a loss.</summary>
public sealed class WinLoss : VersionedSubscriber<RoundData>
{
    [Authored]
    private SceneObject win = null!;

    [Authored]
    private SceneObject loss = null!;

    protected override void dirtyUpdate()
    {
        win.SetActive(Model!.RoundState == OpponentStatus.Complete);
        loss.SetActive(Model.IsLoss);
    }
}
