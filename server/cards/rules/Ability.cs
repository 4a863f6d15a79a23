using System.Text.RegularExpressions;

namespace vantrel.server.cards.rules;

/// <summary>One line of a card's rules: when it happens, and what happens then, in this order.</summary>
/// <param name="Name">Of a site's plans.</param>
/// <param name="Text">For players, in the client's language for texts with live values.</param>
internal sealed partial record Ability(Trigger When, IReadOnlyList<Effect> Effects, string Text, string? Name = null)
{
    /// <summary>It happens only every so many times, and counts them.</summary>
    public int Every { get; init; } = 1;

    /// <summary>For each effect in which sentence of the text it stands, from 0.</summary>
    public IReadOnlyList<int> SentenceOf { get; init; } = [];

    public IReadOnlyList<string> Sentences => endOfSentence().Split(Text);

    [GeneratedRegex(@"(?<=\.) (?!\[)")]
    private static partial Regex endOfSentence();
}

internal enum Trigger
{
    /// <summary>It holds as long as the card is in play.</summary>
    Always,

    Played,
    Dies,
    Attacks,
    HitsEnemyPlayer,
    TurnStarts,
    SpellPlayed,

    /// <summary>"It" is the other unit.</summary>
    OtherUnitPlayed,

    OtherUnitDies,

    /// <summary>When a site is played and at the start of its owner's turns, one each time, in an order that the owner chooses.</summary>
    Plan,

    /// <summary>Once all others have been carried out.</summary>
    LastPlan,
}
