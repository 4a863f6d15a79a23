using vantrel.server.cards.rules;
using vantrel.server.matches.state;

namespace vantrel.server.matches.abilities;

/// <summary>An ability, or all that a spell does, with what it is about.</summary>
/// <param name="Source">The card on which it stands, which may be gone by now.</param>
/// <param name="Owner">For whom "you" stands in its text.</param>
internal sealed record Deed(Entity Source, int Owner, Line Line)
{
    public bool IsSpell { get; init; }

    /// <summary>The card itself, or the unit that carries it.</summary>
    public Entity This { get; init; } = Source;

    /// <summary>What the card could do when this was set off. Spells have none.</summary>
    public Keywords Keywords { get; init; }

    /// <summary>What the effect before was about, or what set it off.</summary>
    public IReadOnlyList<Entity> It { get; init; } = [];

    public IReadOnlyList<Choice> Chosen { get; init; } = [];

    /// <summary>Units that are protected from all of it.</summary>
    public IReadOnlyList<Entity> Protected { get; init; } = [];
}
