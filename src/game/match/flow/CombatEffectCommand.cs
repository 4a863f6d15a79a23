using System.Collections;
using vantrel.cards;
using vantrel.match.messages;
using vantrel.match.state;
using vrk.core.commands;
using vrk.core.match.commands;
using vrk.core.match.messages;
using vrk.core.rendering;
using vrk.core.services;

namespace vantrel.match.flow;

/// <summary>The player sees who attacks or blocks whom, or that it is over.</summary>
public sealed class CombatEffectCommand : Command
{
    private const float timeToSee = 0.5f;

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
        var match = AnimationMatchData.Find();
        match.AttackEffects.Apply(message);

        // The player needs a moment to see whom the opponent has blocked. He knows his own blocks.
        if (message is DefendEffect { DefenderID: { } blocker }
            && Finder.TryFind(out RendererManager? _)
            && match.Entities?.Find(blocker) is { } unit
            && !EntityUtil.IsPlayer(unit)
            && EntityUtil.ControlledBy(unit, match.Player2Entity))
        {
            yield return Pause.Seconds(timeToSee);
        }
    }
}
