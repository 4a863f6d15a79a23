namespace vrk.core.decks;

/// <summary>Has all decks of the player.</summary>
public abstract class Decks : Component
{
    /// <summary>Whether they are there.</summary>
    public abstract bool Initialized { get; }

    public abstract IReadOnlyDictionary<DeckID, DeckComponent> All { get; }
}
