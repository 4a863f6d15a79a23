/*
 * Makes one sign of each kind at the start, both hidden, and on each card update decides which of
 * them is seen. The target is looked up through the first attacker and kept through the block and
 * fight phases. A sign is shown only while the target's own card is among the visible ones, and
 * takes over that card's placement. Until the match is initialized nothing is touched, so the
 * signs stay hidden.
 */
using vantrel.cards;
using vantrel.cards.data;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.combat;

/// <summary>
/// Where an attack could also have gone to a site it says whom it goes to: a sign stands on the site, or on the player whose site isn't
/// attacked.
/// </summary>
public sealed class AttackTargetRenderer : RenderRequester
{
    [Authored]
    private SceneObject playerAttackIndicatorPrefab = null!;

    [Authored]
    private SceneObject locationAttackIndicatorPrefab = null!;

    private AnimationMatchData match = null!;
    private SceneObject playerAttackIndicatorInstance = null!;
    private SceneObject locationAttackIndicatorInstance = null!;

    /// <summary>Stays the same until the fight is over, though the first attackers are gone by then.</summary>
    private EntityComponent? currentAttackTarget;

    public override int Layer => (int)MatchCardLayer.GameplayEffects;

    protected override void start()
    {
        match = AnimationMatchData.Find();
        (playerAttackIndicatorInstance, locationAttackIndicatorInstance) = (make(playerAttackIndicatorPrefab), make(locationAttackIndicatorPrefab));

        SceneObject make(SceneObject template)
        {
            var made = template.Copy(Transform);
            made.SetActive(false);
            return made;
        }
    }

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (!match.Initialized)
        {
            return;
        }

        // A target once found is kept, and while there is none the search is repeated with each
        // update. Any other phase clears it, so the next fight starts afresh.
        currentAttackTarget = match.CurrentPhase is Phases.BlockPhase or Phases.PreFightStack or Phases.FightPhase ? currentAttackTarget ?? findTarget() : null;
        var place = currentAttackTarget is { } target && cards.TryGetValue(target.Composition!, out var shown) && shown.Show ? shown : null;
        // A player gets the sign only if they have a site, as otherwise there was no choice to
        // point out.
        show(playerAttackIndicatorInstance, place, place is not null && EntityUtil.IsPlayer(currentAttackTarget) && match.HasSite(currentAttackTarget!));
        show(locationAttackIndicatorInstance, place, place is not null && CardUtil.CardType(currentAttackTarget!) == CardTypes.CardTypeA);
    }

    private static void show(SceneObject sign, VisibilityConfiguration? place, bool isShown)
    {
        sign.SetActive(isShown);

        if (isShown)
        {
            place!.Transform.ApplyToTransform(sign.Transform);
        }
    }

    /// <summary>
    /// Looks only at the first attacker, whose last defender stands for the whole attack; null if
    /// nobody attacks or that attacker has no defender yet.
    /// </summary>
    private EntityComponent? findTarget()
    {
        foreach (var attacker in match.AttackEffects.GetAllAttackers())
        {
            return match.AttackEffects.GetLastDefenderByAttacker(attacker) is { } target ? match.Entities!.Find(target) : null;
        }

        return null;
    }
}
