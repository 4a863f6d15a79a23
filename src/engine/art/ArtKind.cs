namespace vrk.engine.art;

/// <summary>What a picture shows.</summary>
public enum ArtKind
{
    Unit,
    Relic,
    Spell,
    Site,

    /// <summary>A creature's face from near, for a player's profile. Square.</summary>
    Avatar,

    /// <summary>A wrapped pack of cards, free on its transparent ground. Higher than wide.</summary>
    Pack,

    /// <summary>The same from all sides, so that nobody sees how a card lies. Higher than wide.</summary>
    CardBack,

    /// <summary>Land and sea from above.</summary>
    Map,

    /// <summary>A landscape alone, for a screen to stand on.</summary>
    Background,
}
