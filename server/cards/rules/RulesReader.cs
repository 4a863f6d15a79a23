using vantrel.server.content;

namespace vantrel.server.cards.rules;

/// <summary>
/// Reads the rules that stand on a card. Players and the match go by the same words: a sentence that this class does not
/// understand is a fault of the card.
/// </summary>
/// <param name="tokens">The units that cards can make, by name.</param>
internal sealed partial class RulesReader(Words words, IReadOnlyDictionary<string, Card> tokens)
{
    private static readonly (string Words, Trigger Trigger, int Every)[] triggers =
    [
        ("When played", Trigger.Played, 1),
        ("When it dies", Trigger.Dies, 1),
        ("When it attacks", Trigger.Attacks, 1),
        ("When it hits your opponent", Trigger.HitsEnemyPlayer, 1),
        ("At the start of your turn", Trigger.TurnStarts, 1),
        ("Every third turn of yours", Trigger.TurnStarts, 3),
        ("When you play a spell", Trigger.SpellPlayed, 1),
        ("Every third spell you play", Trigger.SpellPlayed, 3),
        ("When you play another unit", Trigger.OtherUnitPlayed, 1),
        ("When another unit of yours dies", Trigger.OtherUnitDies, 1),
    ];

    private const string lastPlan = "Then ";

    private Phrase phrase = new("");
    private LiveText live = new("");

    /// <summary>The keywords on this line, or none if it is a sentence.</summary>
    public IReadOnlyList<Keyword>? KeywordsOn(string line)
    {
        if (line.EndsWith('.'))
        {
            return null;
        }

        return [.. line.Split(", ").Select(name => words.Keywords.GetValueOrDefault(name)
            ?? throw new WordingException($"\"{name}\" is no keyword.{Nearest.Hint(name, words.Keywords.Keys)}"))];
    }

    public Ability AbilityOn(string line, CardKind kind)
    {
        phrase = new Phrase(line);
        live = new LiveText(line);
        var (trigger, every, name) = readTrigger(line, kind);
        var effects = new List<Effect>();
        var sentenceOf = new List<int>();

        for (var sentence = 0; !phrase.IsOver; sentence++)
        {
            if (trigger == Trigger.Always)
            {
                effects.Add(lasting());
            }
            else
            {
                do
                {
                    effects.AddRange(effect());
                }
                while (phrase.Accept("and") || phrase.Accept(", then"));
            }

            sentenceOf.AddRange(Enumerable.Repeat(sentence, effects.Count - sentenceOf.Count));
            phrase.Expect(".");
        }

        return new Ability(trigger, effects, live.ToString(), name) { Every = every, SentenceOf = sentenceOf };
    }

    private (Trigger Trigger, int Every, string? Name) readTrigger(string line, CardKind kind)
    {
        if (line.Split(": ", 2) is not [var head, _])
        {
            return (kind == CardKind.Spell ? Trigger.Played : Trigger.Always, 1, null);
        }

        while (!phrase.Accept(":"))
        {
            phrase.Skip();
        }

        live.Embolden(..phrase.Last.End.Value);
        var i = Array.FindIndex(triggers, known => known.Words == head);

        // What else stands there on a site is the name of a plan.
        return i >= 0 ? (triggers[i].Trigger, triggers[i].Every, null)
            : kind != CardKind.Site ? throw new WordingException(
                $"\"{head}\" is nothing that sets off an ability.{Nearest.Hint(head, triggers.Select(known => known.Words))}")
            : head.StartsWith(lastPlan, StringComparison.Ordinal) ? (Trigger.LastPlan, 1, head[lastPlan.Length..])
            : (Trigger.Plan, 1, head);
    }

    /// <summary>Strength and health, keywords, or both.</summary>
    private Gift gift()
    {
        var gained = new List<Keyword>();
        phrase.AcceptPair(out var strength, out var health);
        var isWhole = (strength, health) != (0, 0);

        while (!isWhole || nextIsKeyword())
        {
            if (isWhole)
            {
                phrase.Expect("and");
            }

            var name = phrase.AcceptOneOf(words.Keywords.Keys) ?? throw phrase.Wrong("a change like \"+1/+1\" or a keyword");
            gained.Add(words.Keywords[name]);
            live.Embolden(phrase.Last);
            isWhole = true;
        }

        return new Gift(strength, health, gained);
    }

    /// <summary>Whether "and" adds a keyword rather than another effect.</summary>
    private bool nextIsKeyword() => phrase.GoesOn(() => phrase.Accept("and") && phrase.AcceptOneOf(words.Keywords.Keys) is not null);
}
