using System.Numerics;
using vrk.engine.art;

namespace vantrel.tools.ground;

/// <summary>
/// The board as a place: two terraces over a sea of cloud with water between them, platforms at its sides, lamps, and trees that
/// lean over the edges. It is given by how far each point is from it, so that rays can be followed in few steps.
/// </summary>
internal static class GroundShape
{
    /// <summary>The water's surface.</summary>
    public const float WaterLevel = -0.27f;

    private const float touching = 0.0055f;
    private const float highest = 1.6f;
    private const float lowest = -5;
    private const float highestRock = -0.3f;

    private static readonly Noise noise = new(0x5BD1);

    /// <summary>Where they stand, and how large they are.</summary>
    private static readonly (Vector2 Place, float Size)[] trees =
    [
        (new(-7.55f, 4.55f), 0.95f), (new(-6.75f, 4.95f), 0.7f), (new(-8.2f, 1.35f), 0.62f), (new(-8.1f, -1.42f), 0.55f),
        (new(7.9f, 4.75f), 0.8f), (new(8.35f, 1.35f), 0.5f), (new(8.3f, -1.45f), 0.52f),
    ];

    /// <summary>Follows a ray from the eye to what it meets first.</summary>
    /// <returns>Whether it meets anything.</returns>
    public static bool TryMeet(Vector3 ray, out Vector3 place, out GroundStuff stuff)
    {
        var way = GroundView.DistanceTo(highest, ray);
        stuff = default;
        place = default;

        for (var i = 0; i < 90 && place.Y > lowest; i++)
        {
            place = GroundView.Eye + ray * way;
            var free = DistanceTo(place, out stuff);

            if (free < touching)
            {
                return true;
            }

            way += free;
        }

        return false;
    }

    /// <summary>The way out of its surface.</summary>
    public static Vector3 NormalAt(Vector3 place)
    {
        const float step = 0.006f;
        var here = DistanceTo(place, out _);
        return Vector3.Normalize(new Vector3(
            DistanceTo(place + new Vector3(step, 0, 0), out _) - here,
            DistanceTo(place + new Vector3(0, step, 0), out _) - here,
            DistanceTo(place + new Vector3(0, 0, step), out _) - here));
    }

    /// <summary>How much of a far light reaches a place, from 0 to 1. Near its edge a shadow is sharper.</summary>
    public static float LightFrom(Vector3 way, Vector3 place)
    {
        var light = 1f;

        for (var (i, away) = (0, 0.05f); i < 20 && away < 4 && light > 0.01f; i++)
        {
            var free = DistanceTo(place + way * away, out _);
            light = Math.Min(light, 7 * free / away);
            away += Math.Clamp(free, 0.05f, 0.5f);
        }

        return Math.Max(0, light);
    }

    /// <summary>How open a place is to the sky, from 0.12 to 1: corners are darker.</summary>
    public static float OpennessOf(Vector3 place, Vector3 normal)
    {
        var open = 1f;

        for (var i = 1; i <= 4; i++)
        {
            var away = i * 0.11f;
            open -= Math.Max(0, away - DistanceTo(place + normal * away, out _)) * 1.05f / i;
        }

        return Math.Clamp(open, 0.12f, 1);
    }

    /// <summary>How far a point is from the ground; negative within.</summary>
    public static float DistanceTo(Vector3 place, out GroundStuff stuff)
    {
        var nearest = new Nearest(float.MaxValue, default);
        var aside = new Vector2(MathF.Abs(place.X), MathF.Abs(place.Z));
        addStone(ref nearest, place.Y, aside);

        if (place.Y < highestRock)
        {
            addRock(ref nearest, place, aside);
        }
        else
        {
            nearest.Approach(place.Y - highestRock + touching);
        }

        if (aside is { X: < 6.25f, Y: < 0.7f })
        {
            nearest.Add(MathF.Max(place.Y - WaterLevel, MathF.Max(aside.Y - 0.6f, aside.X - 6.2f)), GroundStuff.Water);
        }

        foreach (var lamp in GroundPlan.Lamps)
        {
            addLamp(ref nearest, place.Y, Vector2.Distance(aside, lamp));
        }

        foreach (var (foot, size) in trees)
        {
            addTree(ref nearest, place, foot, size);
        }

        stuff = nearest.Stuff;
        return nearest.Distance;
    }

    private static void addStone(ref Nearest nearest, float height, Vector2 aside)
    {
        nearest.Add(upright(GroundPlan.EdgeOfTerrace(aside), height, 0, -1.6f, 0.035f), GroundStuff.Stone);

        if (aside.Y >= 0.5f)
        {
            nearest.Add(upright(GroundPlan.EdgeOf(aside, new Vector2(0, 2.47f), new Vector2(6.08f, 2.4f), 0.8f), height, -0.2f, -1.9f, 0.05f), GroundStuff.Stone);
        }

        // A kerb along the water.
        nearest.Add(upright(GroundPlan.EdgeOf(aside, new Vector2(0, 0.47f), new Vector2(5.6f, 0.075f), 0.05f), height, 0.075f, -0.6f, 0.03f), GroundStuff.Metal);

        var round = Vector2.Distance(aside, GroundPlan.Platform);
        nearest.Add(upright(round - 1.02f, height, 0.06f, -1.5f, 0.04f), GroundStuff.Stone);
        nearest.Add(upright(round - 1.24f, height, -0.12f, -1.8f, 0.05f), GroundStuff.Stone);
        nearest.Add(upright(GroundPlan.EdgeOf(aside, GroundPlan.Stand, new Vector2(0.9f, 0.8f), 0.18f), height, -0.06f, -1.5f, 0.04f), GroundStuff.Stone);
        nearest.Add(upright(GroundPlan.EdgeOf(aside, GroundPlan.Stand, new Vector2(1.04f, 0.94f), 0.25f), height, -0.24f, -1.8f, 0.05f), GroundStuff.Stone);
    }

    /// <summary>It carries the stones, and gets narrower on the way down.</summary>
    private static void addRock(ref Nearest nearest, Vector3 place, Vector2 aside)
    {
        var rough = (noise.Layers(place.X * 1.3f + 4, place.Z * 1.3f + place.Y * 0.9f, 3) - 0.5f) * 0.9f;
        var rim = MathF.Min(
            GroundPlan.EdgeOf(aside, new Vector2(0, 2.47f), new Vector2(6, 2.35f), 0.8f),
            MathF.Min(Vector2.Distance(aside, GroundPlan.Platform) - 1.15f, GroundPlan.EdgeOf(aside, GroundPlan.Stand, new Vector2(0.98f, 0.88f), 0.25f)));
        rim += rough * 0.8f - MathF.Max(0, -0.5f - place.Y) * 0.14f;

        // Less than it is, since roughness bends the distances.
        nearest.Add(MathF.Max(rim, place.Y + 0.42f + rough * 0.25f) * 0.7f, GroundStuff.Rock);
    }

    private static void addLamp(ref Nearest nearest, float height, float away)
    {
        if (away > 0.6f)
        {
            nearest.Approach(away - 0.3f);
            return;
        }

        nearest.Add(upright(away - 0.17f, height, 0.1f, -0.2f, 0.03f), GroundStuff.Metal);
        nearest.Add(upright(away - 0.055f, height, 0.5f, -0.2f, 0.01f), GroundStuff.Metal);
        nearest.Add(upright(away - 0.13f, height, 0.86f, 0.8f, 0.02f), GroundStuff.Metal);
        nearest.Add(new Vector2(away, height - GroundPlan.LampHeight).Length() - 0.15f, GroundStuff.Glass);
    }

    private static void addTree(ref Nearest nearest, Vector3 place, Vector2 foot, float size)
    {
        const int lumps = 5;
        var from = place - new Vector3(foot.X, 0.25f * size, foot.Y);
        var away = from.Length() - 1.25f * size;

        if (away > 0.5f)
        {
            nearest.Approach(away);
            return;
        }

        var crown = float.MaxValue;

        for (var i = 0; i < lumps; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / lumps + foot.X);
            var lump = i == lumps - 1 ? new Vector3(0, 0.5f, 0) : new Vector3(cos * 0.48f, i % 2 * 0.28f + 0.1f, sin * 0.42f);
            crown = MathF.Min(crown, ((from - lump * size) * new Vector3(1, 1.5f, 1)).Length() - 0.5f * size);
        }

        crown -= (noise.Layers(place.X * 7, place.Z * 7 + place.Y * 6, 2) - 0.4f) * 0.3f * size;
        nearest.Add(crown * 0.6f, GroundStuff.Leaves);
    }

    /// <summary>The distance to a body with an even top.</summary>
    /// <param name="edge">How far its outline is, seen from above.</param>
    /// <param name="height">Of the point.</param>
    /// <param name="top">The body's upper side.</param>
    /// <param name="foot">Its lower side.</param>
    /// <param name="round">How round its edges are.</param>
    private static float upright(float edge, float height, float top, float foot, float round)
    {
        var beyond = new Vector2(edge, MathF.Max(height - top, foot - height)) + new Vector2(round);
        return MathF.Min(MathF.Max(beyond.X, beyond.Y), 0) + Vector2.Max(beyond, Vector2.Zero).Length() - round;
    }

    private record struct Nearest(float Distance, GroundStuff Stuff)
    {
        public void Add(float distance, GroundStuff stuff)
        {
            if (distance < Distance)
            {
                (Distance, Stuff) = (distance, stuff);
            }
        }

        /// <summary>Something may be that near; what, it doesn't matter yet.</summary>
        public void Approach(float distance) => Distance = MathF.Min(Distance, distance);
    }
}
