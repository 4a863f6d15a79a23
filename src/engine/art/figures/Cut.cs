namespace vrk.engine.art.figures;

/// <summary>How a plate's outline is given.</summary>
internal enum Cut
{
    /// <summary>The right half, from the top of the axis to its bottom. The left one mirrors it.</summary>
    Whole,

    /// <summary>All of a plate on the right, which stands on the left again.</summary>
    Pair,

    /// <summary>All of the only one.</summary>
    Single,
}
