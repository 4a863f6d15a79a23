namespace vrk.engine.art;

/// <summary>What a picture shows.</summary>
public enum ArtKind
{
    Unit,
    Relic,
    Spell,
    Site,

    /// <summary>A person's face from near, for a player's profile. Square.</summary>
    Avatar,

    /// <summary>A wrapped pack of cards, free on its transparent ground. Higher than wide.</summary>
    Pack,

    /// <summary>The same from all sides, so that nobody sees how a card lies. Higher than wide.</summary>
    CardBack,

    /// <summary>A pole of carved heads beside the board, free on its transparent ground. Higher than wide.</summary>
    Totem,

    /// <summary>A landscape alone, for a screen to stand on.</summary>
    Background,

    /// <summary>A place for a whole screen or a wide tile: a city, sea, arena, forge, isles, woods or road, as its words say.</summary>
    Place,

    /// <summary>A chest, free on its transparent ground, with "open" among its words an open one. Square.</summary>
    Chest,
}
