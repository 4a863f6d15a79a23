namespace vrk.engine.art;

/// <summary>
/// Numbers that follow from a seed alone, the same on every machine and in every version: a card's picture must never
/// change because a library did.
/// </summary>
internal struct ArtRandom(ulong seed)
{
    private ulong state = seed;

    /// <summary>A seed for a part of the picture, so that a change to one part leaves the others as they are.</summary>
    public static ArtRandom For(ulong seed, int part) => new(mix(seed + (ulong)(part + 1) * 0xD1B54A32D192ED03));

    public ulong Next() => mix(state += 0x9E3779B97F4A7C15);

    /// <summary>From 0 up to, but not, 1.</summary>
    public float Unit() => (Next() >> 40) * (1f / (1 << 24));

    public float Range(float least, float most) => least + (most - least) * Unit();

    /// <summary>A whole number, both ends included.</summary>
    public int Whole(int least, int most) => least + (int)(Next() % (ulong)(most - least + 1));

    public bool Chance(float probability) => Unit() < probability;

    private static ulong mix(ulong value)
    {
        value = (value ^ value >> 30) * 0xBF58476D1CE4E5B9;
        value = (value ^ value >> 27) * 0x94D049BB133111EB;

        return value ^ value >> 31;
    }
}
