using vantrel.cards;
using vantrel.cards.data;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection;

/// <summary>Finds out why the player can't do what they have just tried. Empty if there is nothing to say about it.</summary>
public static class FailReason
{
    private const string general = "com.brenholtcraft.vantrel.data.tutorial.GeneralFailFeedbackActions.";

    /// <summary>The status of units that are under the ground.</summary>
    private const string burrowed = "KeywordI";

    /// <summary>Why nothing can be done with a card of the player.</summary>
    public static string ForClicked(EntityComponent entity, SelectionTimeline match)
    {
        if (!entity.Introduced || match.Entities is not { } entities || match.Entities.Find(entity.EntityID) is not { Composition: { } card } actual)
        {
            return "";
        }

        var isOnOwnField = actual.Parent == entities.Player1.Field;
        var statuses = card.TryGetOne<CardStatusData>()?.CardStatuses ?? [];

        return match.CurrentPhase switch
        {
            Phases.BlockPhase when isOnOwnField && statuses.Contains(burrowed) => L.LT("generalFailFeedbackActions.CannotBlockWhileBurrowed"),
            Phases.MainPhase when actual.Parent == entities.Player1.Hand => missingInfluence(card.TryGetOne<CardCostData>(), entities.Player1.Player?.TryGetOne<PlayerMana>()),
            Phases.MainPhase when isOnOwnField && match.ActivePlayer == match.Player1 && card.TryGetOne<CardTypeData>()?.CardType != CardTypes.CardTypeA =>
                whyNoAttack(statuses, AnimationMatchData.Find().MainPhaseNumber, card.TryGetOne<CardStatsData>()?.Strength),
            _ => "",
        };
    }

    /// <summary>Why something can't be aimed at this.</summary>
    public static string ForTarget(EntityComponent target, ISelectionNode choice, SelectionTimeline match)
    {
        if (target.EntityID == match.Entities?.Player2.Player?.EntityID && choice.Parent is IActionSelection { SelectedAbility: { } weapon }
            && weapon == SelectionConstants.RelicAttackUnitsAbility)
        {
            return L.LT(general + "CannotAttackPlayerWithAvatarWeapon");
        }

        if (match.CurrentPhase != Phases.BlockPhase || choice.Parent is null || target.Parent != AnimationMatchData.Find().Entities?.Player2.Field)
        {
            return "";
        }

        var blocker = SelectionUtil.GetRootSelection(choice) is { } chosen ? match.Entities?.Find(chosen) : null;
        return TauntSelectionUtil.EntityIsUnblockable(target) ? L.LT("generalFailFeedbackActions.CannotBlockUnblockable")
            : TauntSelectionUtil.EntityIsFlying(target) && !TauntSelectionUtil.EntityIsFlying(blocker) ? L.LT("tut.Fail.2.EnemyTurn5.BlockFlyer")
            : "";
    }

    /// <summary>Whoever lacks power sees that on the card.</summary>
    private static string missingInfluence(CardCostData? cost, PlayerMana? mana) =>
        cost is not null && mana?.Current >= cost.Cost && mana.GetMissingInfluence(cost.ManaCost) is { Count: > 0 } missing
            ? L.LT(general + "CannotPayInfluence", [L.Join(missing.Select(static color => L.LT("board.color." + color.ToString().ToLowerInvariant())))])
            : "";

    private static string whyNoAttack(string[] statuses, int mainPhase, int? strength) =>
        mainPhase == 1 && statuses.Contains("Dizzy") ? L.LT(general + "CannotAttackOnTurnPlayed")
        : mainPhase == 1 && statuses.Contains(burrowed) ? L.LT("generalFailFeedbackActions.CannotAttackWhileBurrowed")
        : mainPhase == 2 ? L.LT(general + "UnitsAttackTogether")
        : strength < 1 ? L.LT(general + "NeedStrengthToAttack")
        : "";
}
