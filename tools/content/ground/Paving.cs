/*
 * Works out the pattern on level stone from its place alone: slabs and joints, metal lines, rays
 * around the players and scattered leaves. GroundSurface calls At for the terraces and InlayBeside
 * for what lies beside them. Slabs and leaves use the true place and so differ from side to side,
 * while lines and rays use the mirrored one, as GroundPlan describes only one quarter; InlayBeside
 * expects its argument mirrored already.
 */
using System.Numerics;
using vrk.engine.art;

namespace vantrel.tools.ground;

/// <summary>What is seen on the stones of the terraces.</summary>
/// <param name="Tone">How light the slab is; 1 is usual.</param>
/// <param name="Joint">Whether this is between two slabs, from 0 to 1.</param>
/// <param name="Inlay">Lines of metal, which show where units stand.</param>
/// <param name="Ray">Those around a player's place.</param>
/// <param name="Leaf">Leaves that the wind has left.</param>
internal readonly record struct Paving(float Tone, float Joint, float Inlay, float Ray, float Leaf, Vector3 LeafColor)
{
    private const float row = 0.86f;
    private const int rays = 28;

    private static readonly Noise noise = new(0x5BD1);

    public static Paving At(Vector2 place)
    {
        var (joint, tone) = slabAt(place);
        var aside = Vector2.Abs(place);
        var (leaf, color) = leafAt(place);
        return new Paving(tone, joint, inlayAt(aside), rayAt(aside), leaf, color);
    }

    /// <summary>The lines on the platforms and stands beside the terraces.</summary>
    public static float InlayBeside(Vector2 aside)
    {
        var from = aside - GroundPlan.Platform;
        var away = from.Length();

        // The platform's lower step ends at 1.24, so anything farther out belongs to a stand.
        if (away > 1.3f)
        {
            return frame(aside, GroundPlan.Stand, new Vector2(0.82f, 0.72f));
        }

        // As on a clock.
        var hour = MathF.Atan2(from.Y, from.X) * 24 / MathF.Tau;
        // At this radius an hour is about 0.87 * 6.28 / 24 = 0.23 long, so 0.25 turns parts of an
        // hour into roughly the distance that line expects.
        var mark = away is > 0.8f and < 0.92f ? line((hour - MathF.Round(hour)) * 0.25f, 0.006f) : 0;
        return MathF.Max(line(away - 0.94f, 0.012f), mark);
    }

    /// <summary>
    /// Rows are counted from the middle of the board outwards. At Y = 2 there are 2 / 0.86 = 2.33
    /// rows, so this is row 2, and its nearer edge is 0.33 * 0.86 = 0.28 away.
    /// </summary>
    private static (float Joint, float Tone) slabAt(Vector2 place)
    {
        // Rows have the same numbers in both halves; this shifts and shades them differently, so
        // that the halves aren't mirror images.
        var side = place.Y > 0 ? 5 : 9;
        var rows = MathF.Abs(place.Y) / row;
        var inRow = (int)rows;
        var width = 1.35f + noise.At(inRow, 77) * 0.6f;
        var slabs = (place.X + noise.At(inRow, side) * 1.7f) / width;
        var (across, along) = (slabs - MathF.Floor(slabs), rows - inRow);
        var toEdge = MathF.Min(MathF.Min(across, 1 - across) * width, MathF.Min(along, 1 - along) * row);
        var worn = (noise.Layers(place.X * 3, place.Y * 3, 2) - 0.5f) * 0.012f;
        // The tone comes from the slab's and the row's numbers, not from the place, so a slab has
        // one tone all over.
        return (1 - Soft.Step(0.004f, 0.022f, toEdge + worn), 0.82f + 0.36f * noise.At(MathF.Floor(slabs) * 7 + 3, inRow * 13 + side));
    }

    private static float inlayAt(Vector2 aside)
    {
        var fromPlayer = Vector2.Distance(aside, GroundPlan.Player);
        var edge = GroundPlan.EdgeOfTerrace(aside);
        // The edge is negative on the terrace, so adding 0.2 puts a line that far inside it. The
        // greatest is taken and not the sum, so crossing lines don't get brighter.
        var most = MathF.Max(MathF.Max(line(fromPlayer - 1.12f, 0.02f), line(fromPlayer - 1.2f, 0.008f)), MathF.Max(line(edge + 0.2f, 0.012f), line(edge + 0.27f, 0.004f)) * 0.8f);

        foreach (var unit in GroundPlan.Places)
        {
            most = MathF.Max(most, frame(aside, unit, new Vector2(0.61f)));
        }

        return most;
    }

    private static float rayAt(Vector2 aside)
    {
        const float inner = 1.24f;
        var from = aside - GroundPlan.Player;
        var turn = MathF.Atan2(from.Y, from.X) * rays / MathF.Tau;
        // Turns may be negative; rounding down before the lowest bit is tested keeps long and
        // short rays alternating there too.
        var length = ((int)MathF.Floor(turn) & 1) == 0 ? 0.71f : 0.36f;
        var away = (from.Length() - inner) / length;
        // A ray narrows to a point: 1.595 from the player, a long one is at (1.595 - 1.24) / 0.71
        // = 0.5 of its length and fills the middle half of its sector.
        return away is > 0 and < 1 && MathF.Abs(turn - MathF.Floor(turn) - 0.5f) * 2 < 1 - away ? 1 : 0;
    }

    private static (float Leaf, Vector3 Color) leafAt(Vector2 place)
    {
        const float step = 0.3f;
        var (column, line) = (MathF.Floor(place.X / step), MathF.Floor(place.Y / step));
        // Each square of 0.3 holds one leaf or none. The lot has to reach 0.955 in the middle of
        // the board, but only 0.775 at the far corners.
        var lot = noise.At(column * 3 + 1, line * 5 + 2);

        // More of them lie towards the edges.
        if (lot < 0.955f - 0.09f * (Soft.Step(3.6f, 5.8f, MathF.Abs(place.X)) + Soft.Step(3.2f, 4.4f, MathF.Abs(place.Y))))
        {
            return default;
        }

        // With noise from 0 to 1 the middle stays 0.09 inside its square, more than the leaf's
        // half length of 0.048, so no leaf is cut off at the border.
        var middle = new Vector2(column + 0.3f + 0.4f * noise.At(column, line), line + 0.3f + 0.4f * noise.At(line, column)) * step;
        var (sin, cos) = MathF.SinCos(lot * 900);
        var from = place - middle;
        // Divided by half its length and half its width, the leaf becomes a circle of radius 1.
        var turned = new Vector2(from.X * cos + from.Y * sin, from.Y * cos - from.X * sin) / new Vector2(0.048f, 0.021f);
        return (1 - Soft.Step(0.7f, 1, turned.Length()), Vector3.Lerp(new Vector3(0.42f, 0.13f, 0.05f), new Vector3(0.46f, 0.3f, 0.08f), noise.At(column, line)));
    }

    /// <summary>
    /// The width is to either side: full up to there, then fading out over another 0.012.
    /// </summary>
    private static float line(float away, float width) => 1 - Soft.Step(width, width + 0.012f, MathF.Abs(away));

    /// <summary>The outline of a place, strongest at its corners.</summary>
    private static float frame(Vector2 point, Vector2 middle, Vector2 reach)
    {
        // In shares of the reach, a corner is (1, 1) and gives 1 - 0.35 = 0.65, full strength; the
        // middle of a side is (1, 0) and gives 0.15, so only 0.35 is left.
        var from = Vector2.Abs(point - middle) / reach;
        var corner = Soft.Step(0.25f, 0.5f, (from.X + from.Y) * 0.5f - 0.35f);
        return line(GroundPlan.EdgeOf(point, middle, reach, 0.16f), 0.008f) * (0.35f + 0.65f * corner);
    }
}
