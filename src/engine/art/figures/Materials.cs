/*
 * Derives the tones of a material from the tones of the light around it, by mixing them with one
 * another or with a colour of the material's own. Of picks the mix by Stuff and leaves skin to
 * skinIn.
 */
namespace vrk.engine.art.figures;

/// <summary>Which tones a plate has in a picture's light.</summary>
internal static class Materials
{
    private static readonly Vector3 steel = new(0.66f, 0.69f, 0.74f);
    private static readonly Vector3[] skins = [new(0.95f, 0.74f, 0.6f), new(0.84f, 0.58f, 0.42f), new(0.62f, 0.4f, 0.28f), new(0.45f, 0.28f, 0.2f)];

    /// <summary>
    /// The seed's remainder picks the skin, so the plates of one picture share it: seed 6 with four
    /// skins gives entry 2. Body and Glow reach the last arm and keep the tones they came with.
    /// </summary>
    public static Tones Of(ArtStage stage, Tones tones, Stuff stuff) => stuff switch
    {
        Stuff.Dark => new Tones(Vector3.Lerp(tones.Deep, tones.Main, 0.3f), tones.Deep * 0.7f, tones.Main),
        Stuff.Pale => new Tones(Vector3.Lerp(tones.Main, tones.Light, 0.75f), Vector3.Lerp(tones.Deep, tones.Main, 0.5f), tones.Light),
        Stuff.Cloth => new Tones(stage.Accent, Vector3.Lerp(tones.Deep, stage.Accent * 0.4f, 0.7f), tones.Light),
        Stuff.Metal =>
            new Tones(Vector3.Lerp(steel, tones.Light, 0.25f), Vector3.Lerp(tones.Deep, steel * 0.3f, 0.6f), Vector3.Lerp(tones.Light, Vector3.One, 0.5f)),
        Stuff.Skin => skinIn(tones, skins[stage.Recipe.Seed % (ulong)skins.Length]),
        _ => tones,
    };

    /// <summary>It keeps some of its warmth in coloured light.</summary>
    private static Tones skinIn(Tones tones, Vector3 skin) => new(
        Vector3.Lerp(skin, tones.Light, 0.15f),
        Vector3.Lerp(Vector3.Lerp(tones.Deep, tones.Main, 0.4f), skin * 0.35f, 0.5f),
        Vector3.Lerp(tones.Light, skin, 0.55f));
}
