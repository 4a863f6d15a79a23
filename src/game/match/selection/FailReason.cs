/*
 * Explains a refused click or target by testing the rules in a fixed order and returning the text
 * of the first that applies. ForClicked handles the player's own cards and splits by where the
 * card lies: in hand it asks why it can't be played, on the field why it can't attack or block.
 * ForTarget handles what a choice is aimed at. Since the first match wins, the order of the tests
 * decides what the player reads. Nothing here changes the match.
 */
using vantrel.cards.data;
using vantrel.cards;
using vantrel.localization;
using vantrel.match.state;
using vantrel.platform;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;
using vrk.core.match.selection;
using vrk.core.match;

namespace vantrel.match.selection;

/// <summary>Finds out why the player can't do what they have just tried. Null if there is nothing to say about it.</summary>
public static class FailReason
{
    private const string general = "com.brenholtcraft.vantrel.data.tutorial.GeneralFailFeedbackActions.";

    /// <summary>Why nothing can be done with a card of the player.</summary>
    public static LocalizableText? ForClicked(EntityComponent entity, ISelectionRoot offer, SelectionTimeline match)
    {
        // The entity is looked up again by its ID in the given timeline, and everything below uses
        // the pile and composition found there, not those of the entity passed in.
        if (!entity.Introduced || match.Entities is not { } entities || match.Entities.Find(entity.EntityID) is not { Composition: { } card } actual)
        {
            return null;
        }

        if (actual.Parent == entities.Player1.Hand)
        {
            // The kind of offer tells the situation: at the choice of actions the card itself is
            // examined, while during a declaration of several units the answer depends only on the
            // phase.
            return offer switch
            {
                SelectionWithTargetsAndActionsNode => whyNotPlayed(card, match),
                MultipleSelectionWithTargetsNode =>
                    new LocalizableText(match.CurrentPhase == Phases.BlockPhase ? "choosing.refused.blocks" : "choosing.refused.attack"),
                _ => null,
            };
        }

        var isOnOwnField = actual.Parent == entities.Player1.Field;
        var statuses = card.TryGetOne<CardStatusData>()?.CardStatuses ?? [];

        // Cards outside the player's field yield null in both phases. In the main phase it must
        // also be the player's turn, and cards of CardTypeA are left out.
        return match.CurrentPhase switch
        {
            Phases.BlockPhase when isOnOwnField => whyNoBlock(statuses),
            Phases.MainPhase when isOnOwnField && match.ActivePlayer == match.Player1 && card.TryGetOne<CardTypeData>()?.CardType != CardTypes.CardTypeA =>
                whyNoAttack(statuses, AnimationMatchData.Find().MainPhaseNumber, card.TryGetOne<CardStatsData>()?.Strength),
            _ => null,
        };
    }

    /// <summary>Why something can't be aimed at this.</summary>
    public static LocalizableText? ForTarget(EntityComponent target, ISelectionNode choice, SelectionTimeline match)
    {
        // Comes first because it depends on the chosen ability, not on the phase; the later tests
        // would give a less exact answer.
        if (target.EntityID == match.Entities?.Player2.Player?.EntityID && choice.Parent is IActionSelection { SelectedAbility: { } weapon }
            && weapon == SelectionConstants.RelicAttackUnitsAbility)
        {
            return new LocalizableText(general + "CannotAttackPlayerWithAvatarWeapon");
        }

        if (match.ActivePlayer == match.Player1 && isToAttack(target, choice, match))
        {
            return new LocalizableText(general + (VantrelPlatformUtil.CurrentPlatformIsMobile ? "CannotDragAttacker.tap" : "CannotDragAttacker.click"));
        }

        // From here on only blocking is explained: a unit must already be chosen, and the target
        // must lie on the opponent's field.
        if (match.CurrentPhase != Phases.BlockPhase || choice.Parent is null || target.Parent != AnimationMatchData.Find().Entities?.Player2.Field)
        {
            return null;
        }

        // The root selection is the unit that is to block. Unblockable is tested before flying,
        // since it holds whichever unit was chosen; the flying text needs a flying target and a
        // blocker that doesn't fly.
        var blocker = SelectionUtil.GetRootSelection(choice) is { } chosen ? match.Entities?.Find(chosen) : null;
        return TauntSelectionUtil.EntityIsUnblockable(target) ? new LocalizableText("generalFailFeedbackActions.CannotBlockUnblockable")
            : TauntSelectionUtil.EntityIsFlying(target) && !TauntSelectionUtil.EntityIsFlying(blocker) ? new LocalizableText("tut.Fail.2.EnemyTurn5.BlockFlyer")
            : null;
    }

    /// <summary>Many drag their units at the enemy. One that can only attack isn't taken up by that; others aim with what else they can do.</summary>
    private static bool isToAttack(EntityComponent target, ISelectionNode choice, SelectionTimeline match) =>
        choice.Parent is null ? match.Entities?.Find(target.EntityID)?.Parent == match.Entities?.Player1.Field
        : target.EntityID == match.Entities?.Player2.Player?.EntityID
            && choice.Parent is IActionSelection ways && ways.PeekNode(SelectionConstants.AttackAbility) is not null;

    private static LocalizableText? whyNotPlayed(DataComposition card, SelectionTimeline match)
    {
        var (entities, type) = (match.Entities!, card.TryGetOne<CardTypeData>());
        // A missing stack counts as an empty one. One card on the stack is enough to make this
        // false, even in the player's own main phase.
        var isAnyTime = match.CurrentPhase == Phases.MainPhase && match.ActivePlayer == match.Player1 && entities.Stack is not { Children.Count: > 0 };

        // Timing is judged before cost, so a slow card at the wrong time gets this text even if it
        // is also too expensive.
        if (!isAnyTime && type?.CardSuperTypeList.Contains(Supertypes.Fast) != true)
        {
            return new LocalizableText("choosing.refused.slow");
        }

        if (type?.CardType == CardTypes.Power)
        {
            return new LocalizableText("choosing.refused.secondPower");
        }

        // Without a cost or a known amount of current power there is nothing to compare, so no
        // reason is given.
        if (card.TryGetOne<CardCostData>() is not { } cost || entities.Player1.Player?.TryGetOne<PlayerMana>() is not { Current: { } power } mana)
        {
            return null;
        }

        // With cost 5 and power 3 the text names both numbers. With cost 3 and power 3 the test
        // goes on to influence, which is skipped for stripped pips, and lists the missing colors.
        // If neither applies, the general text is used. The texts with values in them are
        // unlocalized ones, which DisplayFailFeedback shows but doesn't log to analytics.
        return power < cost.Cost ? new UnlocalizedText(L.LT("choosing.refused.power", cost.Cost, power))
            : !cost.StrippedPips && mana.GetMissingInfluence(cost.ManaCost) is { Count: > 0 } missing
                ? new UnlocalizedText(L.LT(general + "CannotPayInfluence", [L.Join(missing.Select(nameOf))]))
            : new LocalizableText("choosing.refused.nothing");
    }

    private static string nameOf(Colors color) => L.LT("board.color." + color.ToString().ToLowerInvariant());

    private static LocalizableText? whyNoBlock(string[] statuses) =>
        statuses.Contains(ShiftData.Name) ? new LocalizableText("generalFailFeedbackActions.CannotBlockWhileBurrowed")
        : isStunned(statuses) ? new LocalizableText("choosing.refused.stunned")
        : statuses.Contains("Exerted") ? new LocalizableText("choosing.refused.exerted")
        : null;

    private static bool isStunned(string[] statuses) => statuses.Contains("Stunned") || statuses.Contains("StunnedFading");

    /// <summary>
    /// Stunned outranks the rest in either main phase. Dizzy and the shift status count only in the
    /// first; in the second, every unit that isn't stunned gets the same text, whatever its
    /// strength. Strength 0 is refused, but an unknown strength compares as false and gives null.
    /// </summary>
    private static LocalizableText? whyNoAttack(string[] statuses, int mainPhase, int? strength) =>
        isStunned(statuses) ? new LocalizableText("choosing.refused.stunned")
        : mainPhase == 1 && statuses.Contains("Dizzy") ? new LocalizableText(general + "CannotAttackOnTurnPlayed")
        : mainPhase == 1 && statuses.Contains(ShiftData.Name) ? new LocalizableText("generalFailFeedbackActions.CannotAttackWhileBurrowed")
        : mainPhase == 2 ? new LocalizableText(general + "UnitsAttackTogether")
        : strength < 1 ? new LocalizableText(general + "NeedStrengthToAttack")
        : null;
}
