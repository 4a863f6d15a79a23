namespace vantrel.server.cards.definitions;

/// <summary>Under which keys clients find the texts. They outlive a card's name, so translations stay with their card.</summary>
internal static class TextKeys
{
    public static string NameOf(CardNumber card) => $"card.{card}.name";

    public static string FlavorOf(CardNumber card) => $"card.{card}.flavor";

    /// <summary>What a card does by its kind, before its abilities.</summary>
    public static string TextOf(CardNumber card) => $"card.{card}.text";

    /// <param name="line">From 1.</param>
    public static string RulesOf(CardNumber card, int line) => $"card.{card}.rules{line}";

    /// <summary>Of one sentence of a line that has several. Both are counted from 1.</summary>
    public static string RulesOf(CardNumber card, int line, int sentence) => $"{RulesOf(card, line)}.{sentence}";

    public static string NameOf(ThemeDeck deck) => $"deck.{deck.ID:n}.name";

    public static string DescriptionOf(ThemeDeck deck) => $"deck.{deck.ID:n}.description";

    public static string NameOfSet(int number) => $"set.{number}.name";
}
