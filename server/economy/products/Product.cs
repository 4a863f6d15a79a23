using vantrel.server.economy.ledger;

namespace vantrel.server.economy.products;

/// <summary>Something that is sold, as one account finds it.</summary>
/// <param name="ID">The archetype's.</param>
/// <param name="Gold">What it costs now.</param>
/// <param name="Contents">What whoever buys it gets.</param>
internal sealed record Product(Guid ID, int Gold, IReadOnlyList<Change> Contents)
{
    /// <summary>Gems buy the same things at a tenth of the gold.</summary>
    public int Gems => (Gold + 9) / 10;

    /// <summary>One of these buys it too; none if only money does.</summary>
    public Currency? Ticket { get; init; }

    /// <summary>What it costs of the points that players get for what they do for others. Then nothing else buys it.</summary>
    public int? Points { get; init; }

    /// <summary>What it costs in money. Then nothing else buys it.</summary>
    public int? Money { get; init; }

    /// <summary>In whatever it is sold for before all.</summary>
    public int Price => Money ?? Points ?? Gold;

    /// <summary>Whether one is enough for good.</summary>
    public bool IsForOnce { get; init; }

    /// <summary>Whether the account has it already, and needs no other.</summary>
    public bool IsOwned { get; init; }

    /// <summary>Why it isn't sold to those who are still being introduced to the game, as the key of a text; null if everybody can buy it.</summary>
    public string? ClosedToNewcomers { get; init; }

    /// <summary>Whether it stays in the collection until the player opens it.</summary>
    public bool IsKeptClosed { get; init; }

    /// <summary>What else happens when it is bought, stored with the purchase or not at all.</summary>
    public Action? Together { get; init; }

    /// <summary>What the client is told after the goods; none if there is nothing else to tell.</summary>
    public Func<object>? News { get; init; }
}
