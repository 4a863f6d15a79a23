namespace vrk.engine.text;

/// <summary>Knows what the game says in the player's language.</summary>
public interface ITextSource
{
    /// <summary>Rises when any text may have changed.</summary>
    ulong Version { get; }

    /// <summary>The text for a key. A key without a text comes back as it is.</summary>
    string Find(string key);
}
