using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.fights;

namespace vantrel.server.matches.effects;

/// <summary>If one of them is protected, or gone, there is no fight.</summary>
internal sealed class UnitsFight : EffectRule<Effect.Fight>
{
    public override bool NeedsItsTargets => true;

    protected override IReadOnlyList<Target> TargetsOf(Effect.Fight effect) => [effect.One, effect.Other];

    protected override void Do(Match match, Deed deed, Effect.Fight effect, IReadOnlyList<Entity>[] targets) =>
        match.Fight(targets[0][0], targets[1][0], isAttack: false);
}
