namespace vantrel.server.cards;

/// <summary>What players own besides cards.</summary>
internal sealed record Belonging(CardNumber Number, string Name, BelongingKind Kind)
{
    public required Guid ID { get; init; }

    public IReadOnlyList<Color> Colors { get; init; } = [];

    /// <summary>What it can be bought for; what has no price belongs to everyone from the start.</summary>
    public Price? Price { get; init; }

    /// <summary>Whether it is made finer than others of its kind.</summary>
    public bool IsPremium { get; init; }

    /// <summary>From which a pack's cards are.</summary>
    public int Set { get; init; }

    /// <summary>How many gems are in a heap.</summary>
    public int Amount { get; init; }

    /// <summary>Into which kind of run it leads.</summary>
    public string? Opens { get; init; }

    /// <summary>What can be given for it in place of its price, one each.</summary>
    public string? Ticket { get; init; }

    /// <summary>Of what players can say in matches: what kind of phrase it is, and the key of its text.</summary>
    public (string Kind, string Key)? Phrase { get; init; }

    /// <summary>What an avatar says where players choose it, as the key of a text.</summary>
    public string? Saying { get; init; }

    /// <summary>Of a card back that others turn into: what it was, and after how many wins in drafts. Nobody owns such a one.</summary>
    public (string Of, int Wins)? Tier { get; init; }

    /// <summary>Whether it grows with its colour: a totem that players earn instead of buying it.</summary>
    public bool Grows => Kind == BelongingKind.Totem && Price is null;

    /// <summary>The card whose picture it has; null for one of its own.</summary>
    public Card? Shows { get; init; }

    public required string Flavor { get; init; }

    public required string Picture { get; init; }
}

internal enum BelongingKind
{
    Avatar,
    DeckPicture,
    CardBack,
    Playmat,

    /// <summary>Stands beside the player in matches.</summary>
    Totem,

    /// <summary>Something to say in matches.</summary>
    Emote,

    Pack,

    /// <summary>Won, and opened by the player. What is in it stands with the economy's figures.</summary>
    Chest,

    /// <summary>The way into a run. Nobody has it in their collection.</summary>
    Entry,

    /// <summary>A heap of them, for money. Nobody has it in their collection.</summary>
    Gems,
}

internal readonly record struct Price(int Amount, PriceUnit Unit);

internal enum PriceUnit
{
    Gold,
    Gems,
    Money,

    /// <summary>Of those that players get for what they do for others.</summary>
    Points,
}
