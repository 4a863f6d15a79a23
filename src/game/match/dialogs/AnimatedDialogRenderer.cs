using System.Collections;
using vantrel.match.board;
using vrk.engine.animation;

namespace vantrel.match.dialogs;

/// <summary>
/// A dialog over the board. It comes and goes by the clips of its animator, whose last call reports each end, and comes only when the
/// one before it has gone and the cards that it is about have arrived.
/// </summary>
public abstract class AnimatedDialogRenderer : Component
{
    /// <summary>How long it waits for a clip or a card that never reports, in seconds.</summary>
    private const double longest = 10;

    private readonly HashSet<string> completedTriggers = [];

    [Authored]
    private Animator? uiAnimator;

    /// <summary>All that is seen of it.</summary>
    [Authored]
    private SceneObject content = null!;

    /// <summary>The places on the board to which cards come before it asks about them.</summary>
    [Authored]
    private List<CardArea> linkedCardAreas = [];

    private StepTask? showing;

    public enum State
    {
        Closed = 0,
        Closing = 1,
        Open = 2,
        Opening = 3,
    }

    public State DialogState { get; private set; }

    /// <summary>For the clips: that of a trigger is over.</summary>
    public void TriggerComplete(string trigger) => completedTriggers.Add(trigger);

    protected override void OnCreated() => content.SetActive(false);

    /// <summary>It may still have to wait. Whatever else was to be shown isn't any more.</summary>
    protected void show()
    {
        showing?.Stop();
        showing = StartTask(ShowDialog());
    }

    protected void hide()
    {
        showing?.Stop();

        if (DialogState is State.Open or State.Opening)
        {
            StartTask(CloseDialog());
        }
    }

    /// <summary>Whether all that it is about lies in these areas and moves no more.</summary>
    protected virtual bool hasArrived(IReadOnlyList<CardArea> areas) => true;

    /// <summary>Its words and options are wanted now.</summary>
    protected virtual void opening()
    {
    }

    protected virtual void closing()
    {
    }

    /// <summary>Nothing of it is seen any more.</summary>
    protected virtual void closed()
    {
    }

    private IEnumerator ShowDialog()
    {
        while (DialogState != State.Closed)
        {
            yield return null;
        }

        yield return WaitForCardsToArrive();
        DialogState = State.Opening;
        content.SetActive(true);
        opening();
        yield return WaitForTriggeredAnimation("Open");
        DialogState = State.Open;
    }

    private IEnumerator CloseDialog()
    {
        DialogState = State.Closing;
        closing();
        yield return WaitForTriggeredAnimation("Close");
        DialogState = State.Closed;
        content.SetActive(false);
        closed();
    }

    private IEnumerator WaitForTriggeredAnimation(string trigger)
    {
        if (!uiAnimator.Exists() || !content.ActiveInHierarchy)
        {
            yield break;
        }

        completedTriggers.Clear();
        uiAnimator.SetTrigger(trigger);

        for (var end = Time.Unscaled + longest; !completedTriggers.Remove(trigger);)
        {
            if (Time.Unscaled > end)
            {
                Log.Warning($"Waited >{longest}s for TriggerComplete({trigger}) event");
                yield break;
            }

            yield return null;
        }
    }

    private IEnumerator WaitForCardsToArrive()
    {
        for (var end = Time.Unscaled + longest; !hasArrived(linkedCardAreas) && Time.Unscaled < end;)
        {
            yield return null;
        }
    }
}
