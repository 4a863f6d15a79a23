using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.input.contexts;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;
using vrk.engine.ui;

namespace vantrel.match.hud;

/// <summary>
/// Tells which presses of the big button come too early: one counts once the player has shown, or had the time, to see what it does now. They show it by
/// what they do on the board.
/// </summary>
internal sealed class PhaseButtonPurpose
{
    private readonly ChangingPurpose purpose = new();

    /// <summary>When the player was last asked something.</summary>
    private (int? Round, Phases Phase) time;

    /// <summary>What that was, and how much they had chosen for it.</summary>
    private (ISelectionNode? Node, int Chosen) step;

    /// <summary>Whether the match was to go on by a press, and there was none yet.</summary>
    private bool awaitsPress;

    /// <summary>Whether the player has pressed the button for what they were last asked, and not gone on by the board.</summary>
    private bool wasPressed;

    /// <inheritdoc cref="ChangingPurpose.RefuseIfHasty"/>
    public bool RefuseIfHasty() => purpose.RefuseIfHasty();

    /// <summary>The button does something. A second press is meant for that, too.</summary>
    /// <param name="takesBack">Whether the next one would do what the player was about to do without what they take back, such as end their turn.</param>
    public void NotePress(bool takesBack)
    {
        purpose.Change(takesBack ? Consequence.Costly : Consequence.Lasting);
        (awaitsPress, wasPressed) = (false, true);
    }

    /// <summary>
    /// The player presses though nothing is asked. Whoever has just used the button doesn't look, and what they are asked next comes while they go on.
    /// Whoever has played a card means what comes after that, and is only too quick.
    /// </summary>
    public void NoteVainPress()
    {
        if (wasPressed)
        {
            purpose.Change(Consequence.Costly);
        }
    }

    /// <summary>In each frame in which the player is asked something.</summary>
    public void Follow(ISelectionNode node, SelectionTimeline timeline)
    {
        var (lastTime, lastStep) = (time, step);
        time = (timeline.Entities!.Playmat!.GetAttribute(VantrelAttributes.RoundNumber).Value, timeline.CurrentPhase);
        step = (node, (node as IEntityListSelection)?.PreviousSelections.Count ?? 0);
        wasPressed &= step == lastStep;

        var isForCard = node.Root is not (SelectionWithTargetsAndActionsNode or MultipleSelectionWithTargetsNode);
        var isAnswering = node.Root.Prompt?.ID == PhaseButtonText.Answering;
        var hasGoneOn = awaitsPress && !isForCard && !isAnswering;

        if (step != lastStep && !isForCard)
        {
            awaitsPress = isAnswering;
        }

        if (time.Round != lastTime.Round || (time.Phase == Phases.BlockPhase && lastTime.Phase != Phases.BlockPhase) || hasGoneOn)
        {
            // A turn that begins, and an attack, come by themselves. So does the rest of a turn, after a fight that began with the last fast card.
            purpose.Change(Consequence.Costly);
        }
        else if (node.Root != lastStep.Node?.Root && isForCard)
        {
            // A card asks. What else can be done in a turn, or against an attack, is asked again after each thing that the player does.
            purpose.Change(Consequence.Lasting);
        }
        else if (step != lastStep)
        {
            purpose.Change(Consequence.None);
        }
    }
}
