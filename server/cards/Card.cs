using vantrel.server.cards.rules;

namespace vantrel.server.cards;

/// <summary>A card as it is printed. Units have strength and health, weapons and curses change those of their unit.</summary>
internal sealed record Card(CardNumber Number, string Name, CardKind Kind, Rarity Rarity)
{
    public required Guid ID { get; init; }

    public int Cost { get; init; }

    /// <summary>What the player must have to play it, or what a power card gives: a colour as often as it counts.</summary>
    public IReadOnlyList<Color> Influence { get; init; } = [];

    /// <summary>Each colour once, in the order of the colours.</summary>
    public Color[] Colors => [.. Influence.Distinct().Order()];

    public int Strength { get; init; }

    /// <summary>The armour of a relic weapon.</summary>
    public int Health { get; init; }

    /// <summary>Whether it can be played at any time.</summary>
    public bool IsFast { get; init; }

    /// <summary>By the names that players read.</summary>
    public IReadOnlyList<string> Subtypes { get; init; } = [];

    public IReadOnlyList<Keyword> Keywords { get; init; } = [];

    public IReadOnlyList<Ability> Abilities { get; init; } = [];

    public string Flavor { get; init; } = "";

    /// <summary>What the picture is made from: the number, unless the file names something better.</summary>
    public required string Picture { get; init; }

    /// <summary>Whether a deck with it can have a market.</summary>
    public bool FetchesFromMarket =>
        Abilities.Any(static ability => ability.Effects.Any(static effect => effect is Effect.Return { Target.Of.Zone: Zone.Market }));

    public bool IsUnit => Kind is CardKind.Unit or CardKind.Hero;
}
