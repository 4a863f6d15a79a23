namespace vrk.core.match.selection.choices;

/// <summary>What a choice that costs something adds.</summary>
public enum Flavor
{
    /// <summary>The next one there is, whichever was meant.</summary>
    Source = 0,
    Entity = 1,
    Active = 2,

    /// <summary>The first one again and again.</summary>
    Singleton = 3,
    Unsupported = 4,
}
