using System.Collections;
using vantrel.cards.archetypes;
using vantrel.match.guidance.commands;
using vantrel.match.selection;
using vantrel.match.selection.input;
using vantrel.match.selection.input.states;
using vantrel.prompts;
using vrk.core.input.modules;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.engine.ui;
using static vantrel.analytics.OnboardingAnalyticsManager;

namespace vantrel.match.tips;

/// <summary>
/// Lifts a card of the player's hand to the middle, beside what is new on it, until they press something. What they had begun to choose is
/// taken back. Whoever drags something meanwhile goes on with that.
/// </summary>
public sealed class MozTipScreenTakeoverCommand(EntityComponent card) : Command
{
    private const int layer = (int)VantrelModalScope.Session;

    private static PlaymatInput board => Finder.FindOrThrow<PlaymatInput>();

    protected override IEnumerator execute()
    {
        var prompt = new MozTipPrompt(card.Composition!);
        var showing = new DisplayVantrelPrompt(VantrelModalScope.Session, prompt);
        Press? drag = null;

        try
        {
            PlaymatSelections.CancelToStart();
            tell(PlaymatActionCodes.DykMozShown);
            CommandUtil.Execute(showing);
            yield return waitForPress().WithInterruptOnAction(() => (drag = findDrag()) is not null);
            tell(PlaymatActionCodes.DykMozDismissed);
        }
        finally
        {
            prompt.Dismiss();
        }

        if (drag is not null)
        {
            // What they drag may be the large card, which goes.
            var dragged = SelectionUtil.GetEntityFromHit(drag.Down.Hit);
            yield return new UntilCompleted(showing);
            goOn(drag, dragged ?? SelectionUtil.GetEntityFromHit(InputUtil.GetSample(drag.Down.Position).Hit));
        }
    }

    private static IEnumerator waitForPress()
    {
        yield return Pause.Seconds(0.3f);
        yield return new WaitForMouseCommand(layer);
    }

    /// <summary>Cards leave the hand upwards. A finger may also have been on one before it explained itself.</summary>
    private static Press? findDrag()
    {
        if (!EventSystem.Current.IsCovered(layer + 1))
        {
            foreach (var press in InputManager.Find().Presses)
            {
                if (ClickUtil.IsPrimaryPress(press) && Math.Abs(press.Current.Position.Y - press.Down.Position.Y) > board.ClickSlop)
                {
                    return press;
                }
            }
        }

        return null;
    }

    /// <summary>Has the board take a press that began on what lay before it, unless it has done so by itself.</summary>
    private static void goOn(Press drag, EntityComponent? dragged)
    {
        if (board.IsIdle && dragged is not null && Selection.Get().CurrentOffer is { } offer)
        {
            board.EnterNewState(new WaitForDragOrRelease(drag, dragged, offer));
        }
    }

    private void tell(PlaymatActionCodes action)
    {
        if (card.GetAttribute(VantrelAttributes.ArchID).Value is { } archetype)
        {
            SendGameMessage(action, archetype);
        }
    }
}
