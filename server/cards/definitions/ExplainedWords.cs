using System.Text.RegularExpressions;
using vantrel.server.cards.rules;

namespace vantrel.server.cards.definitions;

/// <summary>Finds the words in a card's rules that are explained beside it.</summary>
internal static class ExplainedWords
{
    public static string[] On(Card card, Words words)
    {
        var text = string.Join('\n', card.Abilities.Select(ability => ability.Text));
        var given = card.Abilities.SelectMany(ability => ability.Effects).SelectMany(effect => effect switch
        {
            Effect.Give give => give.Gift.Keywords,
            Effect.GiveOneOf give => give.Keywords,
            Effect.Share share => share.Gift.Keywords,
            _ => [],
        });

        return
        [
            .. given.Select(keyword => keyword.ID).Distinct(),
            .. words.Terms.Values
                .Where(term => (card.Kind == CardKind.Site && term.Name == "Plan") || Regex.IsMatch(text, $@"\b{Regex.Escape(term.Name)}", RegexOptions.IgnoreCase))
                .Select(term => term.ID),
        ];
    }
}
