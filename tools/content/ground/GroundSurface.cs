/*
 * Turns a point that a ray has met into colour, gloss, inlay and glow, before any light falls on
 * it. At chooses by the kind of stuff; stone takes the longest way, through Paving for its pattern
 * and through the skin's Cover for what lies on it. Nothing is kept between calls, so the result
 * hangs only on the arguments and the fixed noise.
 */
using vrk.engine.art;

namespace vantrel.tools.ground;

/// <summary>How a point of the ground takes light.</summary>
/// <param name="Color">What it throws back, in linear light.</param>
/// <param name="Gloss">How much it shines, from 0 to 1.</param>
/// <param name="Inlay">Metal let into the stone, which glows a little where the lamps are lit.</param>
/// <param name="Glow">Its own light.</param>
internal readonly record struct GroundSurface(Vector3 Color, float Gloss = 0, float Inlay = 0, Vector3 Glow = default)
{
    private static readonly Noise noise = new(0x5BD1);

    /// <summary>
    /// The guarded arm for rock has to stay above the plain one, or flat rock would lose its green.
    /// Glass has no arm and gets the even grey at the end.
    /// </summary>
    public static GroundSurface At(GroundSkin skin, Vector3 place, Vector3 normal, GroundStuff stuff) => stuff switch
    {
        GroundStuff.Stone => stoneAt(skin, place, normal),
        GroundStuff.Rock when normal.Y > 0.55f => new(Vector3.Lerp(rockAt(skin, place), new Vector3(0.07f, 0.12f, 0.085f), 0.7f)),
        GroundStuff.Rock => new(rockAt(skin, place)),
        GroundStuff.Leaves => new(Vector3.Lerp(skin.Leaves.Dark, skin.Leaves.Light, noise.Layers(place.X * 9, place.Z * 9, 3))),
        GroundStuff.Metal => new(new Vector3(0.16f, 0.135f, 0.105f) * (0.7f + 0.5f * noise.Layers(place.X * 8, place.Z * 8, 3)), Gloss: 0.35f),
        GroundStuff.Water => new(skin.Water, Gloss: 1, Glow: skin.Glow(place)),
        _ => new(new Vector3(0.4f)),
    };

    /// <summary>
    /// Height goes into the noise as well, or steep faces would show streaks straight down.
    /// </summary>
    private static Vector3 rockAt(GroundSkin skin, Vector3 place) => skin.Rock * (0.5f + noise.Layers(place.X * 4, place.Z * 4 + place.Y * 5, 4));

    private static GroundSurface stoneAt(GroundSkin skin, Vector3 place, Vector3 normal)
    {
        var grain = noise.Layers(place.X * 5.5f, place.Z * 5.5f, 4) * 0.33f + noise.Layers(place.X * 26, place.Z * 26, 2) * 0.06f;
        var color = skin.Stone * (0.74f + grain);
        var seen = new Vector2(place.X, place.Z);

        // More than about 37 degrees from level, it is a side: a pattern laid out from above would
        // be drawn down it in stripes.
        if (normal.Y < 0.8f)
        {
            return new GroundSurface(color);
        }

        // The terraces' tops end at 5.78 and lie at height 0, so this is a platform, a stand or a
        // lower step, none of which has slabs.
        if (MathF.Abs(place.X) > 5.82f || place.Y < -0.05f)
        {
            var inlay = Paving.InlayBeside(Vector2.Abs(seen));
            var beside = skin.Cover(seen, 0);
            color = Vector3.Lerp(color, beside.Color, beside.Thickness);
            return new GroundSurface(Vector3.Lerp(color, skin.Inlay * 1.25f, inlay * 0.6f), beside.Gloss, inlay, beside.Glow);
        }

        var paving = Paving.At(seen);
        // Each layer from here on covers the ones before it, so their order matters. A full joint
        // keeps 54 percent of the light.
        color = Vector3.Lerp(color, skin.Ray, paving.Ray * 0.55f) * paving.Tone * (1 - 0.46f * paving.Joint);

        // It grows in the joints, and towards the edges, where nobody walks.
        var outside = Soft.Step(4.2f, 5.6f, MathF.Abs(place.X)) + Soft.Step(3.4f, 4.3f, MathF.Abs(place.Z)) + 0.12f;
        var grown = Soft.Step(0.58f, 0.72f, noise.Layers(place.X * 0.9f + 9, place.Z * 0.9f, 4)) * (0.25f + paving.Joint) * outside;
        // In a joint at a far corner, grown can come to 1.25 * 2.12 = 2.65; Lerp doesn't stop at
        // 1, so without the limit the colour would run past the moss.
        color = Vector3.Lerp(Vector3.Lerp(color, skin.Moss, Math.Min(grown, 0.8f)), skin.Inlay, paving.Inlay * 0.3f);
        var cover = skin.Cover(seen, paving.Joint);
        color = Vector3.Lerp(color, cover.Color, cover.Thickness);
        color = skin.HasFallenLeaves ? Vector3.Lerp(color, paving.LeafColor, paving.Leaf * 0.9f) : color;
        return new GroundSurface(color, cover.Gloss, paving.Inlay, cover.Glow);
    }
}
