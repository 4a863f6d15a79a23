using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.fights;

namespace vantrel.server.matches.effects;

internal sealed class DealDamage : EffectRule<Effect.Damage>
{
    protected override IReadOnlyList<Target> TargetsOf(Effect.Damage effect) => [effect.To];

    protected override void Do(Match match, Deed deed, Effect.Damage effect, IReadOnlyList<Entity>[] targets)
    {
        var amount = match.Count(effect.Amount, deed);
        amount += amount > 0 && deed.IsSpell ? match.Players[deed.Owner].MoreSpellDamage : 0;

        foreach (var target in targets[0])
        {
            match.Hit(deed.Source, target, amount);
        }
    }
}
