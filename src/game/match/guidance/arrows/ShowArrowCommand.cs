using System.Collections;
using vantrel.match.guidance.actions;
using vantrel.match.guidance.commands;
using vantrel.match.hud;
using vantrel.match.selection;
using vantrel.match.selection.drag;
using vantrel.match.selection.input;
using vantrel.match.sequences.replay;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.nodes;
using vrk.core.rendering;

namespace vantrel.match.guidance.arrows;

/// <summary>
/// Points at a card, a unit or a player, and once the player has chosen that, at what to aim it at. Keys and gamepads come to it first.
/// </summary>
public class ShowArrowCommand(ArrowAction action) : ShowArrowAtPositionCommand(action, cards => find(pointedAt(action), cards))
{
    /// <summary>Units stand close below each other: it has to keep off the numbers of the next row.</summary>
    private const float dropOnUnit = 34;
    private const float dropOnHand = 110;

    protected EntityID target => Action.EntityIDs[0];

    protected override bool staysWhileDragging => base.staysWhileDragging || aimOf(Action) is not null;

    protected override float drop => EntityUtil.IsHand(AnimationMatchData.Find().Entities?.Find(pointedAt(Action))?.Parent) ? dropOnHand : dropOnUnit;

    /// <summary>The words may also be about others who are still to block.</summary>
    protected override bool hasArrow => !AnimationMatchData.Find().AttackEffects.IsDefending(target);

    private static EntityID pointedAt(ArrowAction action) => aimOf(action) ?? action.EntityIDs[0];

    /// <summary>Null as long as the player hasn't chosen what has to be aimed.</summary>
    private static EntityID? aimOf(ArrowAction action) =>
        action.Kwargs.TryGetValue("Aim", out var aim) && SelectionUtil.GetRootSelection(Selection.Get().CurrentChoice) == action.EntityIDs[0]
            ? new EntityID(aim)
            : null;

    private static Rect? find(EntityID entity, Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        var area = ArrowPlaces.OfEntity(AnimationMatchData.Find().Entities?.Find(entity), cards);

        if (area is not null && Finder.TryFind(out MatchGamepadController? keys))
        {
            keys.ForceSelectEntity(entity);
        }

        return area;
    }
}

/// <inheritdoc cref="ShowArrowWhileAttacking"/>
public sealed class ShowArrowWhileAttackingCommand(ArrowAction action, bool whileNotAttacking) : ShowArrowCommand(action)
{
    protected override bool arrowVisible() => AnimationMatchData.Find().AttackEffects.IsAttacking(target) != whileNotAttacking;
}

/// <inheritdoc cref="ShowArrowWhileBlockerDeclared"/>
public sealed class ShowArrowWhileBlockingCommand(ShowArrowWhileBlockerDeclared action)
    : ShowArrowAtPositionCommand(action, static _ => ArrowPlaces.OfPhaseButton())
{
    protected override int arrowLayer => base.arrowLayer + 1;

    protected override bool arrowVisible() => AnimationMatchData.Find().AttackEffects.HasDefenders();
}

/// <inheritdoc cref="ShowArrowOnEndTurnAlways"/>
public sealed class ShowArrowOnEndTurnAlwaysCommand(ShowArrowOnEndTurnAlways action)
    : ShowArrowAtPositionCommand(action, static _ => ArrowPlaces.OfPhaseButton())
{
    protected override int arrowLayer => base.arrowLayer + 1;

    protected override bool arrowVisible() =>
        Finder.FindOrThrow<ClickAndDrag>().DraggedCard is null
        && Selection.Get().CurrentChoice is not MultipleSelectionWithTargetsNode { AvailableSelections.Count: > 0 }
        && PlaymatUIController.Find().PhaseButton.CurrentColor == ButtonColor.Green
        && !Finder.FindOrThrow<popups.TutorialPopup>().IsActive;
}

/// <inheritdoc cref="ShowArrowUntilInput"/>
public sealed class ShowArrowUntilInputCommand(ShowArrowUntilInput action, ShowArrowAtPositionCommand arrow) : Command
{
    protected override IEnumerator execute()
    {
        // What is past was read before.
        if (!ReplayState.IsReplaying)
        {
            yield return arrow;
            yield return null;
            yield return new WaitForMouseCommand();
            yield return new HideArrowCommand(action.Handle!);
        }
    }
}
