namespace vantrel.cards.stacks;

/// <summary>What is true of one copy of a card.</summary>
public readonly record struct PipData
{
    /// <summary>The player has it.</summary>
    public bool Owned { get; init; }

    /// <summary>Copies that the player doesn't have can be used as well.</summary>
    public bool ShowingUnowned { get; init; }

    /// <summary>It is in the deck.</summary>
    public bool Available { get; init; }

    /// <summary>It stands for all copies beyond those that a deck can have.</summary>
    public bool Excess { get; init; }

    /// <summary>It can't be sold.</summary>
    public bool SellbackLocked { get; init; }

    /// <summary>It is in the market.</summary>
    public bool Market { get; init; }
}
