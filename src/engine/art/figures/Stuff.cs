namespace vrk.engine.art.figures;

/// <summary>What a plate is made of.</summary>
internal enum Stuff
{
    /// <summary>The figure's own colour.</summary>
    Body,

    Dark,

    Pale,

    /// <summary>In the sky's second hue.</summary>
    Cloth,

    Metal,

    Skin,

    /// <summary>Shines by itself, without facets.</summary>
    Glow,
}
