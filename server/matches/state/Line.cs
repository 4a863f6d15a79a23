using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.effects;

namespace vantrel.server.matches.state;

/// <summary>A line of a card's rules: when it happens, and what happens then, in this order.</summary>
/// <param name="Text">As the card has it.</param>
internal sealed record Line(Trigger When, IReadOnlyList<Clause> Clauses, string Text)
{
    /// <summary>It happens only every so many times.</summary>
    public int Every { get; init; } = 1;

    /// <summary>Whether at least one effect can, and none lacks targets that it can't do without.</summary>
    public bool CanDoSomething(Match match, Deed deed)
    {
        var can = false;

        foreach (var clause in Clauses)
        {
            if (clause.CanDoSomething(match, deed))
            {
                can = true;
            }
            else if (clause.Rule.NeedsItsTargets)
            {
                return false;
            }
        }

        return can;
    }
}

/// <summary>One effect on a card, with the rule that carries it out.</summary>
internal sealed class Clause(Effect effect)
{
    public Effect Effect { get; } = effect;

    public EffectRule Rule { get; } = EffectRule.For(effect);

    /// <summary>What it is about, in the order of the text.</summary>
    public IReadOnlyList<Target> Targets { get; } = EffectRule.For(effect).TargetsOf(effect);

    public bool CanDoSomething(Match match, Deed deed)
    {
        foreach (var target in Targets)
        {
            var isThere = target.Pick switch
            {
                Pick.This => match.Find(deed.This) is not null,
                Pick.It => deed.It.Count > 0,
                _ => match.Select(target.Of, deed.Owner, deed.This).Count > 0,
            };

            if (!isThere)
            {
                return false;
            }
        }

        return Rule.CanDoSomething(match, deed, Effect);
    }
}
