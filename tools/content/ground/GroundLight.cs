/*
 * Works out the light for one ray from the point it has met. Light thrown back by stone, water,
 * glass or clouds comes first, then the haze round the lamps is added for each half. The lamps'
 * parts stay apart and without colour, so that the painter can tint the same traced light for
 * every turn: Night + Mine * mine + Theirs * theirs. Mine is the half with negative Z, Theirs the
 * one with positive Z.
 */
using vrk.engine.art;

namespace vantrel.tools.ground;

/// <summary>
/// The light that a ray brings back, in three parts: of the night, and of the lamps on each half, which are lit with the turn. The
/// lamps' parts have no colour yet.
/// </summary>
internal readonly record struct GroundLight(Vector3 Night, Vector3 Mine, Vector3 Theirs)
{
    private static readonly Noise noise = new(0x5BD1);
    public static readonly Vector3 ToMoon = Vector3.Normalize(new Vector3(-0.5f, 0.8f, 0.42f));

    /// <summary>How much of the lamps' light reaches the clouds.</summary>
    private const float onClouds = 0.3f;

    /// <summary>
    /// The parts are linear light, so sums and averages may be taken before the lamps' colours are
    /// known.
    /// </summary>
    public static GroundLight operator +(GroundLight one, GroundLight other) => new(one.Night + other.Night, one.Mine + other.Mine, one.Theirs + other.Theirs);

    public static GroundLight operator /(GroundLight light, float by) => new(light.Night / by, light.Mine / by, light.Theirs / by);

    /// <summary>What comes back from a point that a ray has met.</summary>
    public static GroundLight Of(GroundPoint point, GroundView view, GroundSkin skin, Vector3 ray) =>
        thrownBackBy(point, view, skin, ray) + new GroundLight(Vector3.Zero, hazeAlong(view, ray, -1), hazeAlong(view, ray, 1));

    private static GroundLight thrownBackBy(GroundPoint point, GroundView view, GroundSkin skin, Vector3 ray)
    {
        var (place, normal, stuff, isGround, open, _) = point;

        if (!isGround)
        {
            var clouds = CloudSea.SeenAlong(view, skin, ray);
            return new GroundLight(clouds, clouds * (onClouds * Soft.Step(2, -6, place.Z)), clouds * (onClouds * Soft.Step(-2, 6, place.Z)));
        }

        var isWater = stuff == GroundStuff.Water;
        var surface = GroundSurface.At(skin, place, normal, stuff);
        // Skylight is full on what faces up, half on a wall and none on what faces down. The
        // surface's own glow needs no open sky.
        var night = surface.Color * skin.Skylight * (open * (0.5f + 0.5f * normal.Y)) + moonOn(point, skin.Moonlight, surface, ray) + surface.Glow;

        if (isWater)
        {
            night += new Vector3(0.01f, 0.03f, 0.05f) * (1 + 2 * MathF.Pow(noise.Layers(place.X * 1.2f, place.Z * 6, 4), 2));
        }

        if (stuff == GroundStuff.Glass)
        {
            night += new Vector3(0.1f, 0.12f, 0.17f);
        }

        // What lies far below is in mist.
        var clear = 1 - Soft.Step(-0.5f, -3.4f, place.Y);
        // Clouds are worked out only where mist begins, below -0.5. From -3.4 down nothing else is
        // left, and the lamps fade by the same factor.
        night = clear < 1 ? Vector3.Lerp(CloudSea.SeenAlong(view, skin, ray), night, clear) : night;
        return new GroundLight(night, lampsOn(-1) * clear, lampsOn(1) * clear);

        // lampsAt knows only the half with positive Z, so for side -1 the place, normal and ray
        // are all mirrored: Z = -4 becomes 4. If one were left out, the angles to the lamps would
        // be wrong. Glass on the lit half shines evenly instead.
        Vector3 lampsOn(int side) => stuff == GroundStuff.Glass && place.Z * side > 0
            ? new Vector3(3)
            : lampsAt(place with { Z = place.Z * side }, normal with { Z = normal.Z * side }, surface, ray with { Z = ray.Z * side }, open);
    }

    /// <summary>The air round the lamps of one half shines: the more, the nearer to them a ray passes.</summary>
    private static Vector3 hazeAlong(GroundView view, Vector3 ray, int side)
    {
        var haze = 0f;

        foreach (var lamp in GroundPlan.Lamps)
        {
            for (var end = -1; end <= 1; end += 2)
            {
                var to = new Vector3(lamp.X * end, GroundPlan.LampHeight, lamp.Y * side) - view.Eye;
                // The shortest way from the lamp to the ray's line, which holds only for a ray of
                // length 1. Passing 0.2 away, the first term below gives 1.1 * exp(-1.04), about
                // 0.39.
                var away = (to - ray * Vector3.Dot(to, ray)).Length();
                var faint = Soft.Step(1.15f, 0, away);
                haze += 1.1f * MathF.Exp(-away * away * 26) + 0.4f * faint * faint;
            }
        }

        return new Vector3(haze);
    }

    private static Vector3 moonOn(GroundPoint point, Vector3 moonlight, GroundSurface surface, Vector3 ray)
    {
        var (normal, direct) = (point.Normal, point.Moon);
        // A gloss of exactly 1 stands for water, here and in lampsAt, so nothing else may reach
        // it; puddles end at 0.95.
        var isWater = surface.Gloss == 1;
        var shine = surface.Gloss * MathF.Pow(MathF.Max(0, Vector3.Dot(normal, Vector3.Normalize(ToMoon - ray))), isWater ? 90 : 24);
        return moonlight * (surface.Color * direct * 0.5f + new Vector3(shine * (isWater ? 0.5f : 0.12f) * (0.3f + 0.7f * direct)));
    }

    /// <summary>The lamps on the far half, and the wide light that lies on it. Everything is given as if that half were lit.</summary>
    private static Vector3 lampsAt(Vector3 place, Vector3 normal, GroundSurface surface, Vector3 ray, float open)
    {
        var isWater = surface.Gloss == 1;
        var lamps = 0f;

        foreach (var lamp in GroundPlan.Lamps)
        {
            for (var side = -1; side <= 1; side += 2)
            {
                var way = new Vector3(lamp.X * side, GroundPlan.LampHeight, lamp.Y) - place;
                var away = way.Length();
                way /= away;
                // The 0.2 lets light reach a little round edges, and 0.35 keeps it finite close to
                // a lamp. A surface facing a lamp 1 away gets 2.4 / 1.25 = 1.92; from 6 on there
                // is none.
                lamps += MathF.Max(0, Vector3.Dot(normal, way) * 0.8f + 0.2f) / (0.35f + away * away * 0.9f) * Soft.Step(6, 1, away) * 2.4f;

                if (surface.Gloss > 0)
                {
                    var shine = MathF.Pow(MathF.Max(0, Vector3.Dot(normal, Vector3.Normalize(way - ray))), 40);
                    lamps += surface.Gloss * shine * (isWater ? 3.6f : 0.6f) / (0.4f + away * away * 0.2f);
                }
            }
        }

        // The wide light begins just across the middle line, at -0.6, is full at 0.9, and loses up
        // to 35 % towards the far edge.
        var pool = Soft.Step(-0.6f, 0.9f, place.Z) * MathF.Exp(-place.X * place.X / 46) * (1 - 0.35f * Soft.Step(2.5f, 5.5f, place.Z));
        pool *= 2.4f * MathF.Max(0, Vector3.Dot(normal, Vector3.Normalize(new Vector3(0.35f, 1, 0.55f)))) * (MathF.Abs(place.X) > 6.5f ? 0.75f : 1);
        return surface.Color * ((lamps + pool) * (0.3f + 0.7f * open) + surface.Inlay * 0.7f * Soft.Step(0, 0.5f, place.Z))
            + new Vector3(isWater ? 0.015f * lamps : 0);
    }

    /// <summary>
    /// The normal comes from the differences in height to two points close by. Level water gives
    /// (0, 1, 0); a rise of 0.048 along X alone tilts it by 45 degrees, away from the rise.
    /// </summary>
    public static Vector3 WaveAt(Vector3 place)
    {
        const float step = 0.03f;
        var here = heightAt(place.X, place.Z);
        return Vector3.Normalize(new Vector3(here - heightAt(place.X + step, place.Z), step * 1.6f, here - heightAt(place.X, place.Z + step)));

        static float heightAt(float x, float z) => noise.Layers(x * 1.7f, z * 5.5f + 3, 4) * 0.13f;
    }
}
