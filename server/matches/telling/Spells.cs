using vantrel.server.cards;
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.effects;
using vantrel.server.matches.messages;
using vantrel.server.matches.state;
using vantrel.server.wire;

namespace vantrel.server.matches.telling;

/// <summary>How spells are shown that wait for answers.</summary>
internal static class Spells
{
    /// <summary>From the oldest, as clients have them one upon the other.</summary>
    public static IEnumerable<Spell> On(Spell? newest) => newest is null ? [] : On(newest.Below).Append(newest);

    /// <summary>Whether nothing comes of a spell for any of its targets: for each effect at least one is gone by now, or no longer fits.</summary>
    public static bool HasMissed(Match match, Spell spell)
    {
        var clauses = match.CardOf(spell.Card).Lines[0].Clauses;
        return spell.Chosen.Count > 0 && spell.Chosen.GroupBy(choice => choice.Clause).All(effect => effect.Any(choice =>
            !match.Fits(clauses[choice.Clause].Targets[choice.Target].Of, spell.Owner, spell.Card, choice.Entity)));
    }

    /// <summary>A group for each effect that has targets which were chosen.</summary>
    public static EntityListTargetResponse[] TargetsOf(Knowledge known, Spell spell) =>
        [.. groups(known, spell).Select(group => new EntityListTargetResponse([.. group.Select(choice => known.IDOf(choice.Entity))]))];

    /// <summary>One for each group of targets. The spell itself is heard once.</summary>
    public static AbilitySoundFXValues[] SoundsOf(Match match, Knowledge known, Spell spell)
    {
        var card = match.CardOf(spell.Card);
        return
        [
            .. groups(known, spell).Select((group, place) =>
                Spectacle.SoundsOf(card.Card, card.Lines[0].Clauses[group.Key].Effect, isFirst: place == 0)),
        ];
    }

    public static StackVFXInstance Shown(Match match, Knowledge known, Spell spell)
    {
        var card = match.CardOf(spell.Card);
        return new StackVFXInstance(
            known.IDOf(spell.Card),
            [.. TargetsOf(known, spell).SelectMany(group => group.EntityList)],
            [.. groups(known, spell).Select(group => Spectacle.Of(card.Card, card.Lines[0].Clauses[group.Key].Effect))],
            amountsOf(match, known, spell));
    }

    /// <summary>How much damage each target will take, or how its numbers will change.</summary>
    private static Dictionary<Guid, List<GameAttribute>> amountsOf(Match match, Knowledge known, Spell spell)
    {
        var line = match.CardOf(spell.Card).Lines[0];
        var deed = new Deed(spell.Card, spell.Owner, line) { IsSpell = true, Chosen = spell.Chosen };
        var amounts = new Dictionary<Guid, List<GameAttribute>>();

        foreach (var choice in groups(known, spell).SelectMany(static group => group))
        {
            List<GameAttribute> attributes = line.Clauses[choice.Clause].Effect switch
            {
                Effect.Damage damage => [new(CardAttributes.DamageAmounts[0], DealDamage.AmountOf(match, deed, damage))],
                Effect.Give { Gift: { Strength: not 0 } or { Health: not 0 } } give =>
                    [new(CardAttributes.Strength, give.Gift.Strength), new(CardAttributes.Health, give.Gift.Health)],
                _ => [],
            };

            if (attributes.Count > 0)
            {
                amounts.TryAdd(known.IDOf(choice.Entity), attributes);
            }
        }

        return amounts;
    }

    /// <summary>A target can be gone by now.</summary>
    private static IEnumerable<IGrouping<int, Choice>> groups(Knowledge known, Spell spell) =>
        spell.Chosen.Where(choice => known.Knows(choice.Entity)).GroupBy(choice => choice.Clause);
}
