using System.Collections;
using vantrel.cards;
using vantrel.match.messages;
using vantrel.match.state;
using vrk.core.commands;
using vrk.core.match;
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

    protected override IEnumerator execute()
    {
        var match = AnimationMatchData.Find();
        match.AttackEffects.Apply(message);

        // The player needs a moment to see whom the opponent attacks or blocks with. He knows what he has chosen himself.
        if (Finder.TryFind(out RendererManager? _)
            && match.Entities?.Find(chosen) is { } unit
            && (unit == match.Player2Entity || EntityUtil.ControlledBy(unit, match.Player2Entity)))
        {
            yield return Pause.Seconds(timeToSee);
        }
    }
}
