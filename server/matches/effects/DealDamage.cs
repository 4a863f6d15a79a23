/*
 * Hits each chosen target for the same amount, which AmountOf works out and others can ask for
 * too.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.fights;

namespace vantrel.server.matches.effects;

internal sealed class DealDamage : EffectRule<Effect.Damage>
{
    /// <summary>For each target.</summary>
    public static int AmountOf(Match match, Deed deed, Effect.Damage effect)
    {
        var amount = match.Count(effect.Amount, deed);
        // A spell's 3 with 1 more spell damage becomes 4, but 0 stays 0.
        return amount > 0 && deed.IsSpell ? amount + match.Players[deed.Owner].MoreSpellDamage : amount;
    }

    protected override IReadOnlyList<Target> TargetsOf(Effect.Damage effect) => [effect.To];

    protected override void Do(Match match, Deed deed, Effect.Damage effect, IReadOnlyList<Entity>[] targets)
    {
        // Counted before the first hit, so that no hit changes it for later targets.
        var amount = AmountOf(match, deed, effect);

        foreach (var target in targets[0])
        {
            match.Hit(deed.Source, target, amount, deed);
        }
    }
}
