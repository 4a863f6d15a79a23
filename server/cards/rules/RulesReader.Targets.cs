/*
 * Reads the words that name what an effect is about. target() is for places where a pick such as
 * "a" or "each" is still to come, selection() for those where it has been read already, as after
 * "for each". Both move the phrase that the effect readers go on with, so they leave it right
 * behind the last word they understood.
 */
namespace vantrel.server.cards.rules;

/// <summary>The parts of sentences that say what an effect is about.</summary>
internal sealed partial class RulesReader
{
    private static readonly (string Words, Target Target)[] fixedTargets =
    [
        ("it", new Target(Pick.It, new Selection(Things.Cards))),
        ("them", new Target(Pick.It, new Selection(Things.Cards))),
        ("this unit", new Target(Pick.This, new Selection(Things.Units))),
        ("you", new Target(Pick.Each, new Selection(Things.Players, Side.Yours))),
        ("your opponent", new Target(Pick.Each, new Selection(Things.Players, Side.Enemy))),
        ("any target", new Target(Pick.Choice, new Selection(Things.Units | Things.Players | Things.Sites))),
    ];

    /// <summary>
    /// Longer words stand before the shorter ones that they begin with. If "each" came first, "each
    /// other unit" would leave "other" to selection(), which finds no kind of card there and
    /// throws.
    /// </summary>
    private static readonly (string Words, Pick Pick, bool Other)[] picks =
    [
        ("each other", Pick.Each, true),
        ("each", Pick.Each, false),
        ("another", Pick.Choice, true),
        ("a random", Pick.Random, false),
        ("an", Pick.Choice, false),
        ("a", Pick.Choice, false),
    ];

    private static readonly (string Words, Things Things)[] nouns =
    [
        ("unit", Things.Units), ("attachment", Things.Attachments), ("site", Things.Sites), ("card", Things.Cards),
    ];

    /// <summary>
    /// Of "an enemy unit with strength 3 or less", "an" is read here as Pick.Choice, and
    /// selection() adds units, Side.Enemy and a limit of 3 with OrMore false.
    /// </summary>
    private Target target()
    {
        foreach (var (words, target) in fixedTargets)
        {
            if (phrase.Accept(words))
            {
                return target;
            }
        }

        foreach (var (words, pick, other) in picks)
        {
            if (phrase.Accept(words))
            {
                return new Target(pick, selection() with { Other = other });
            }
        }

        throw phrase.Wrong("a target, like \"a unit\" or \"your opponent\"");
    }

    private Selection selection()
    {
        var isEnemy = phrase.Accept("enemy");

        // "Each enemy" is everything that can be hurt on the other side.
        var selected = isEnemy && !phrase.GoesOn(() => nextThings(isPlural: false) is not null)
            ? new Selection(Things.Units | Things.Players | Things.Sites)
            : things(isPlural: false);

        if (isEnemy)
        {
            selected = selected with { Side = Side.Enemy };
        }
        else if (phrase.Accept("of yours"))
        {
            selected = selected with { Side = Side.Yours };
        }

        // The limit has to stand before the void: "a unit that costs 2 or less from your void".
        // The void is the player's own, so it replaces whatever side was read above.
        selected = selected with { Limit = limit() };
        return phrase.Accept("from your void") ? selected with { Side = Side.Yours, Zone = Zone.Void } : selected;
    }

    private Selection things(bool isPlural) => nextThings(isPlural) ?? throw phrase.Wrong("\"unit\" or another kind of card");

    /// <summary>
    /// Gives null rather than throwing, so that selection() can ask whether a kind follows "enemy".
    /// A subtype counts as Things.Cards, narrowed by the subtype itself.
    /// </summary>
    private Selection? nextThings(bool isPlural)
    {
        foreach (var (word, things) in nouns)
        {
            if (phrase.Accept(isPlural ? word + "s" : word))
            {
                return new Selection(things);
            }
        }

        foreach (var subtype in words.Subtypes.Values)
        {
            if (phrase.Accept(isPlural ? subtype.Plural : subtype.Name))
            {
                return new Selection(Things.Cards, Subtype: subtype);
            }
        }

        return null;
    }

    private Limit? limit()
    {
        var measure = phrase.Accept("with strength") ? Measure.Strength : phrase.Accept("that costs") ? Measure.Cost : null as Measure?;

        if (measure is not { } of)
        {
            return null;
        }

        var number = phrase.ExpectNumber();
        var orMore = phrase.Accept("or more");

        if (!orMore)
        {
            // A bare "that costs 3" is refused, since a limit always has a direction.
            phrase.Expect("or less");
        }

        return new Limit(of, number, orMore);
    }
}
