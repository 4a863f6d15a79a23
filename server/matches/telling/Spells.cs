using vantrel.server.matches.messages;
using vantrel.server.matches.state;

namespace vantrel.server.matches.telling;

/// <summary>How spells are shown that wait for answers.</summary>
internal static class Spells
{
    /// <summary>From the newest.</summary>
    public static IEnumerable<Spell> On(Spell? newest)
    {
        for (var spell = newest; spell is not null; spell = spell.Below)
        {
            yield return spell;
        }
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
            [.. groups(known, spell).Select(group => Spectacle.Of(card.Card, card.Lines[0].Clauses[group.Key].Effect))]);
    }

    /// <summary>A target can be gone by now.</summary>
    private static IEnumerable<IGrouping<int, Choice>> groups(Knowledge known, Spell spell) =>
        spell.Chosen.Where(choice => known.Knows(choice.Entity)).GroupBy(choice => choice.Clause);
}
