using System.Collections;
using vantrel.cards;
using vantrel.cards.data;
using vantrel.match.messages;
using vantrel.match.state;
using vantrel.util;
using vrk.core.match;
using vrk.core.match.commands;
using vrk.core.match.messages;
using vrk.core.rendering;

namespace vantrel.match.flow;

/// <summary>The player sees who attacks or blocks whom, or that it is over.</summary>
public sealed class CombatEffectCommand : Command
{
    private const float timeToSee = 0.5f;
    private const float timeToGrow = 1.6f;
    private const string defiant = "BattleSkillG";

    private readonly EffectMessage message;

    /// <summary>Whom somebody has just chosen to fight with. Who is struck at will, by a Killer or a weapon, was never asked.</summary>
    private readonly EntityID? chosen;

    [MessageCommandConstructor]
    public CombatEffectCommand(AttackEffect message) => (this.message, chosen) = (message, message.AttackerID);

    [MessageCommandConstructor]
    public CombatEffectCommand(ClearAttackEffect message) => this.message = message;

    [MessageCommandConstructor]
    public CombatEffectCommand(DefendEffect message) =>
        (this.message, chosen) = (message, string.IsNullOrEmpty(message.EffectType) ? message.DefenderID : null);

    [MessageCommandConstructor]
    public CombatEffectCommand(ClearDefendEffect message) => this.message = message;

    [MessageCommandConstructor]
    public CombatEffectCommand(SwapAttackerEffect message) => this.message = message;

    /// <summary>What is special about a fight is seen as long as the fight, and goes with it. Only who attacks repeatedly is soon like the others.</summary>
    private bool isSeenToTheEnd => message switch
    {
        ClearAttackEffect clear => VantrelExtensions.GetCombatEffectType(clear.EffectType) is not (null or CombatEffectType.berserk),
        ClearDefendEffect clear => VantrelExtensions.GetCombatEffectType(clear.EffectType) is not null,
        _ => false,
    };

    protected override IEnumerator execute()
    {
        var match = AnimationMatchData.Find();

        if (!isSeenToTheEnd)
        {
            match.AttackEffects.Apply(message);
        }

        if (!Finder.TryFind(out RendererManager? _))
        {
            yield break;
        }

        var grows = showProwess(match);

        // The player needs a moment to see whom the opponent attacks or blocks with. They know what they have chosen themselves.
        if (EntityUtil.ControlledBy(match.Entities?.Find(chosen), match.Player2Entity))
        {
            yield return Pause.Seconds(grows ? timeToGrow : timeToSee);
        }
    }

    /// <summary>A unit with Defiant is shown stronger with each blocker, before it really is.</summary>
    /// <returns>Whether it has just grown.</returns>
    private bool showProwess(AnimationMatchData match)
    {
        var (attacker, isBlocked) = message switch
        {
            DefendEffect block => (block.AttackerID, true),
            ClearDefendEffect block => (block.AttackerID, false),
            _ => (null, false),
        };

        if (match.CurrentPhase != Phases.BlockPhase
            || match.Entities?.Find(attacker) is not { } unit
            || unit.TryGetOne<CardTextLookup>()?.Keywords.HasKeyword(defiant) != true
            || !unit.TryGetOne(out CardStatsData? stats))
        {
            return false;
        }

        stats.UpdateProwess(isBlocked, forceClear: false);
        return isBlocked;
    }
}
