/*
 * Collects the IDs of what is explained beside a card, from three sources: keywords that its
 * effects give, terms for its kind and speed, and terms that its text mentions. CardDefinition
 * sends the result as one attribute.
 */
using System.Text.RegularExpressions;
using vantrel.server.cards.rules;

namespace vantrel.server.cards.definitions;

/// <summary>Finds the words that are explained beside a card: what it is, and what its rules speak of.</summary>
internal static class ExplainedWords
{
    public static string[] On(Card card, Words words)
    {
        var given = card.Abilities.SelectMany(ability => ability.Effects).SelectMany(effect => effect switch
        {
            Effect.Give give => give.Gift.Keywords,
            Effect.GiveOneOf give => give.Keywords,
            Effect.Share share => share.Gift.Keywords,
            _ => [],
        });

        // Terms are matched by name but answered by ID. Going through words.Terms gives each entry
        // once, even if kind and text both name it, and passes over names that the words do not
        // define.
        string[] terms = [.. kindsOf(card), .. spokenOf(card, words)];
        return [.. given.Select(keyword => keyword.ID).Distinct(), .. words.Terms.Values.Where(term => terms.Contains(term.Name)).Select(term => term.ID)];
    }

    private static string[] kindsOf(Card card)
    {
        string[] kind = card.Kind switch
        {
            CardKind.Power => card.Influence.Count > 0 ? ["Power", "Influence"] : ["Power"],
            CardKind.RelicWeapon => ["Relic Weapon"],
            CardKind.Site => ["Site", "Plan"],
            CardKind.Weapon or CardKind.Relic or CardKind.Curse => [card.Kind.ToString()],
            _ => [],
        };
        return card.IsFast ? ["Fast", .. kind] : kind;
    }

    private static List<string> spokenOf(Card card, Words words)
    {
        // The line break keeps a term of two words from being found across the end of one ability
        // and the start of the next.
        var text = string.Join('\n', card.Abilities.Select(ability => ability.Text));
        var found = new List<string>();

        // Permanent power is something else than power.
        foreach (var name in words.Terms.Values.Select(term => term.Name).OrderByDescending(name => name.Length))
        {
            // A name has to start where a word starts but may end inside it: "Site" is found in
            // "sites" but not in "opposites". What is found is cut out, so shorter names are
            // sought only in the rest.
            var rest = Regex.Replace(text, $@"\b{Regex.Escape(name)}", "", RegexOptions.IgnoreCase);

            if (rest != text)
            {
                text = rest;
                found.Add(name);
            }
        }

        return found;
    }
}
