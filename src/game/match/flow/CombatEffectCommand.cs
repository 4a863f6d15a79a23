using System.Collections;
using vantrel.match.messages;
using vantrel.match.state;
using vrk.core.commands;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.flow;

/// <summary>The player sees who attacks or blocks whom, or that it is over.</summary>
public sealed class CombatEffectCommand : Command
{
    private readonly EffectMessage message;

    [MessageCommandConstructor]
    public CombatEffectCommand(AttackEffect message) => this.message = message;

    [MessageCommandConstructor]
    public CombatEffectCommand(ClearAttackEffect message) => this.message = message;

    [MessageCommandConstructor]
    public CombatEffectCommand(DefendEffect message) => this.message = message;

    [MessageCommandConstructor]
    public CombatEffectCommand(ClearDefendEffect message) => this.message = message;

    protected override IEnumerator execute()
    {
        AnimationMatchData.Find().AttackEffects.Apply(message);
        yield break;
    }
}
