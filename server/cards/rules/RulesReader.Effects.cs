/*
 * Reads one statement of a card's rules from left to right and turns it into effects. AbilityOn
 * calls effect() for what a trigger sets off, again after "and" or ", then", and lasting() for
 * what always holds; the full stop it reads itself. The methods share the phrase, which moves on
 * as words are accepted, and the live text, which collects marks for players. Wording that fits
 * nothing ends in an exception.
 */
using vantrel.server.content;

namespace vantrel.server.cards.rules;

/// <summary>The sentences that say what happens.</summary>
internal sealed partial class RulesReader
{
    /// <summary>
    /// The first entry whose words come next does the reading, and it starts right behind them. The
    /// empty entry fits everything, so it has to stay last: sentences about fights begin with a
    /// unit, not with a verb. Arrays are needed because "gain" can give several effects.
    /// </summary>
    private static readonly (string Words, Func<RulesReader, Effect[]> Read)[] verbs =
    [
        ("deal", reader => [reader.damage()]),
        ("draw", reader => [reader.draw()]),
        ("put the top", reader => [reader.mill()]),
        ("take any card from your market", _ => [new Effect.Return(new Target(Pick.Choice, new Selection(Things.Cards, Side.Yours, Zone: Zone.Market)))]),
        ("your opponent discards", reader => [new Effect.EnemyDiscards(reader.cards("random "))]),
        ("kill", reader => [new Effect.Kill(reader.target())]),
        ("break", reader => [new Effect.Kill(reader.target())]),
        ("return", reader => [reader.putBack()]),
        ("play", reader => [reader.play()]),
        ("turn", reader => [reader.turnInto()]),
        ("silence", reader => [new Effect.Silence(reader.target())]),
        ("stun", reader => [new Effect.Stun(reader.target())]),
        ("ready", reader => [new Effect.Ready(reader.target())]),
        ("give", reader => [reader.give()]),
        ("gain", reader => reader.gain()),
        ("", reader => [reader.fight()]),
    ];

    private Effect[] effect() => verbs.First(verb => verb.Words == "" || phrase.Accept(verb.Words)).Read(this);

    private Effect.Damage damage()
    {
        var number = phrase.ExpectNumber();
        // The mark goes to the place that was read last, so this must come before "damage to" is
        // read.
        live.MakeDamageLive(phrase.Last, number);
        phrase.Expect("damage to");
        // Read before amount() looks for "for each", because the target stands first: "deal 1
        // damage to your opponent for each unit of yours".
        var to = target();
        return new Effect.Damage(amount(number), to);
    }

    private Effect draw()
    {
        // This only looks ahead, and cards() reads the same words again. "A card" passes, while "a
        // random unit from your deck" fails at "random" and is read below.
        if (phrase.GoesOn(() => phrase.ExpectCount() > 0 && (phrase.Accept("card") || phrase.Accept("cards"))))
        {
            return new Effect.Draw(amount(cards()));
        }

        phrase.Expect("a random");
        // A selection is about cards in play unless it reads "from your void", so the deck has to
        // be set here.
        var only = selection() with { Side = Side.Yours, Zone = Zone.Deck };
        phrase.Expect("from your deck");
        return new Effect.DrawOnly(only);
    }

    private Effect.Mill mill()
    {
        var count = cards();
        phrase.Expect("of your deck into your void");
        return new Effect.Mill(count);
    }

    /// <summary>"A card", "two cards".</summary>
    private int cards(string kind = "")
    {
        var count = phrase.ExpectCount();
        phrase.Expect(kind + (count == 1 ? "card" : "cards"));
        return count;
    }

    private Effect.Return putBack()
    {
        var back = target();

        if (back.Of.Zone == Zone.Void)
        {
            phrase.Expect("to your hand");
        }
        else
        {
            phrase.Expect("to its owner's hand");
        }

        return new Effect.Return(back);
    }

    private Effect play()
    {
        // A count and a pair, as in "two 1/1 Frogs", mean tokens. Otherwise the "a" belongs to a
        // target, so it must not be used up yet.
        if (phrase.GoesOn(() => phrase.ExpectCount() > 0 && phrase.AcceptPair(out _, out _)))
        {
            var count = phrase.ExpectCount();
            return new Effect.PlayTokens(count, token(count > 1));
        }

        var unit = target();
        return unit.Of.Zone == Zone.Void ? new Effect.PlayFromVoid(unit) : throw phrase.Wrong("\"from your void\"");
    }

    private Effect.TurnInto turnInto()
    {
        var unit = target();
        phrase.Expect("into");
        phrase.ExpectCount();
        return new Effect.TurnInto(unit, token(isPlural: false));
    }

    /// <summary>A unit that is made, with what players need to know of it: "1/1 Frogs".</summary>
    private CardNumber token(bool isPlural)
    {
        if (!phrase.AcceptPair(out var strength, out var health))
        {
            throw phrase.Wrong("strength and health, like \"1/1\"");
        }

        foreach (var token in tokens.Values)
        {
            if (phrase.Accept(isPlural ? token.Name + "s" : token.Name))
            {
                // Players go by the printed numbers, but the effect holds only the card's number,
                // so both must agree: "1/1 Frogs" is refused if a Frog is 2/2.
                return (token.Strength, token.Health) == (strength, health)
                    ? token.Number
                    : throw new WordingException($"{token.Name} is {token.Strength}/{token.Health}, not {strength}/{health}.");
            }
        }

        throw phrase.Wrong($"one of the tokens ({string.Join(", ", tokens.Keys)})");
    }

    private Effect give()
    {
        var to = target();

        // A comma or "or" after the first keyword means that chance picks one. "Flying and Aegis"
        // is a gift of both, and only a gift can end with the turn.
        if (phrase.GoesOn(() => phrase.AcceptOneOf(words.Keywords.Keys) is not null && (phrase.Accept(",") || phrase.Accept("or"))))
        {
            return new Effect.GiveOneOf(to, oneOf());
        }

        var given = gift();
        return new Effect.Give(to, given, phrase.Accept("this turn"));
    }

    /// <summary>"Flying, Aegis or Charge at random".</summary>
    private List<Keyword> oneOf()
    {
        var all = new List<Keyword>();

        do
        {
            var name = phrase.AcceptOneOf(words.Keywords.Keys) ?? throw phrase.Wrong("a keyword");
            all.Add(words.Keywords[name]);
            live.Embolden(phrase.Last);
        }
        while (phrase.Accept(",") || phrase.Accept("or"));

        phrase.Expect("at random");
        return all;
    }

    /// <summary>"Gain 1 permanent power and 3 health" are two effects.</summary>
    private Effect[] gain()
    {
        if (phrase.Accept("influence of your choice"))
        {
            return [new Effect.GainInfluence()];
        }

        var gains = new List<Effect>();

        // Another round needs a number after "and". In "gain 2 armor and draw a card" the "and"
        // stays unread, so that AbilityOn can go on with the next effect.
        do
        {
            var number = phrase.ExpectNumber();
            var resource = phrase.Accept("health") ? Resource.Health
                : phrase.Accept("armor") ? Resource.Armor
                : phrase.Accept("permanent power") ? Resource.PermanentPower
                : throw phrase.Wrong("\"health\", \"armor\" or \"permanent power\"");
            gains.Add(new Effect.Gain(resource, amount(number)));
        }
        while (phrase.GoesOn(() => phrase.Accept("and") && phrase.AcceptNumber(out _)) && phrase.Accept("and"));

        return [.. gains];
    }

    private Effect.Fight fight()
    {
        // Unknown verbs end up here, too. Unless a unit seems to follow, the message lists the
        // known verbs, without the empty last entry; otherwise target() reads the same words
        // again.
        if (!phrase.GoesOn(() => phrase.Accept("a") || phrase.Accept("this unit")))
        {
            throw phrase.Wrong($"one of {string.Join(", ", verbs.SkipLast(1).Select(verb => $"\"{verb.Words}\""))}");
        }

        var one = target();
        phrase.Expect("fights");
        return new Effect.Fight(one, target());
    }

    private Amount amount(int number)
    {
        if (!phrase.Accept("for each"))
        {
            return new Amount(number);
        }

        // This mark stands at the end of the whole line, so a second "for each" on it would
        // replace the mark, not add another.
        live.AddCount();
        return new Amount(number, selection());
    }

    /// <summary>What holds as long as the card is in play.</summary>
    private Effect lasting()
    {
        // The sentences about spells are tried before the bare "your" below, which would use up
        // that word and then find no kind of card in "spells".
        if (phrase.Accept("your spells deal"))
        {
            var more = phrase.ExpectNumber();
            phrase.Expect("more damage");
            return new Effect.SpellsDealMore(more);
        }

        if (phrase.Accept("your spells cost"))
        {
            var less = phrase.ExpectNumber();
            phrase.Expect("less");
            return new Effect.SpellsCostLess(less);
        }

        if (phrase.Accept("your spells need no influence"))
        {
            return new Effect.SpellsNeedNoInfluence();
        }

        var side = phrase.Accept("your") ? Side.Yours : phrase.Accept("enemy") ? Side.Enemy
            : throw phrase.Wrong("what sets it off, like \"When played:\", or with \"Your\" or \"Enemy\"");
        var others = phrase.Accept("other");
        var with = things(isPlural: true) with { Side = side, Other = others };
        _ = phrase.Accept("have") || phrase.Accept("get") ? 0 : throw phrase.Wrong("\"have\" or \"get\"");
        return new Effect.Share(with, gift());
    }
}
