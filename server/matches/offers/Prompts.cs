using vantrel.server.matches.decisions;
using vantrel.server.matches.messages;

namespace vantrel.server.matches.offers;

/// <summary>The texts of offers. By some of them clients know what is asked, and what their button says.</summary>
internal static class Prompts
{
    private const string states = "com.brenholtcraft.vantrel.rules.states.";

    /// <summary>For several attackers or blockers together.</summary>
    public static readonly Prompt Attack = new(states + "AttackPhase.DoState.TargetSelectionPrompt");

    public static readonly Prompt Block = new(states + "DefendPhase.DoState.TargetSelectionPrompt");

    public static Prompt Of(Question question) => new(question switch
    {
        Question.Redraw => "match.prompt.redraw",
        Question.Main => states + "MainPhase.selectCards",
        Question.AttackTarget => "match.prompt.attackTarget",
        Question.Block => states + "BlockPhase.selectCards",
        Question.Response => states + "StackPhaseState.doState.MayPlayFastCardsOrActivatedAbilities",
        Question.DamageBreakdown => states + "FightPhase.DamageBreakdown",
        Question.Plan => states + "AgendaPhaseState.ChoosePlay",
        Question.Color => "match.prompt.color",
        Question.Discard => "$$$com.brenholtcraft.vantrel.rules.actions.vantrel.DiscardToHandLimit.Prompt1$$$",
        Question.GiveUp => "match.prompt.giveUp",
        _ => "match.prompt.target",
    });

    /// <summary>While somebody or something is chosen for an action. Clients look at this rather than at the whole question.</summary>
    /// <param name="question">What the player decides.</param>
    /// <param name="option">The action.</param>
    /// <param name="count">How many are chosen, one after the other.</param>
    public static Prompt Of(Question question, Option option, int count = 1) => option.Act switch
    {
        Act.Choose => Of(question),
        Act.Attack => Attack,
        Act.Block => Block,
        Act.Killer or Act.RelicWeapon => new("match.prompt.fight"),
        _ => new(count > 1 ? "match.prompt.targets" : "match.prompt.target"),
    };
}
