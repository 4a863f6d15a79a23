namespace vrk.engine.art;

/// <summary>What colour the sky has where: the time of day, the light of the sun, clouds lit by it.</summary>
internal sealed class Sky
{
    private const float cloudScale = 2.2f;
    private const float rayCount = 3;

    private readonly ArtStage stage;
    private readonly Noise noise;
    private readonly float cover;
    private readonly float stretch;
    private readonly float rays;

    // How much of the second hue there is. Two colours are enough without it.
    private readonly float accent;

    public Sky(ArtStage stage)
    {
        this.stage = stage;
        var random = ArtRandom.For(stage.Recipe.Seed, 1);
        noise = new Noise((uint)random.Next());
        cover = random.Range(0.3f, 0.62f);
        stretch = random.Range(1.6f, 3.4f);
        rays = random.Chance(0.4f) ? random.Range(0.6f, 1.6f) : 0;
        accent = stage.Recipe.Second is null ? 0.85f : 0.25f;
    }

    public Vector3 ColorAt(Vector2 place, Tones tones)
    {
        var height = Math.Clamp(place.Y / stage.Horizon, 0, 1);
        var dusk = Vector3.Lerp(tones.Main * 0.62f, stage.Accent, accent);
        var night = Vector3.Lerp(tones.Deep * 0.55f, stage.Accent * 0.22f, accent);
        var color = height < 0.55f
            ? Vector3.Lerp(night, dusk, height / 0.55f)
            : Vector3.Lerp(dusk, Vector3.Lerp(tones.Main, tones.Light, 0.55f), (height - 0.55f) / 0.45f);

        if (stage.Kind is not (ArtKind.Background or ArtKind.Place))
        {
            // The light of what will stand there.
            var away = (place - stage.Center).LengthSquared();
            color = Vector3.Lerp(color, tones.Light, 0.4f * MathF.Exp(-away * 9));
        }

        var toSun = place - stage.Sun;
        var glow = glowAt(toSun);
        var thickness = thicknessAt(place, 5);
        var cloud = Math.Clamp((thickness - (1 - cover)) * 5, 0, 1) * (1 - height * 0.35f);

        if (cloud > 0)
        {
            // Where a cloud gets thinner towards the sun, it faces the light.
            var toward = toSun / (toSun.Length() + 0.001f) * 0.05f;
            var shade = Math.Clamp((thickness - thicknessAt(place - toward, 4)) * 4 + 0.45f, 0, 1);
            var lit = Vector3.Lerp(tones.Main, tones.Light, 0.35f + glow * 0.6f);
            color = Vector3.Lerp(color, Vector3.Lerp(Vector3.Lerp(tones.Deep * 0.9f, stage.Accent * 0.4f, accent), lit, shade), cloud * 0.75f);
        }

        return Tones.Lighten(color, tones.Light * glow);
    }

    private float glowAt(Vector2 toSun)
    {
        var distance = toSun.Length();
        var glow = 0.75f * MathF.Exp(-distance * 5.5f) + 0.35f * MathF.Exp(-distance * distance * 9);

        if (rays == 0)
        {
            return glow;
        }

        // Taken from a circle, which has no ends that could fail to meet.
        var around = toSun / (distance + 0.001f) * rayCount;
        var ray = noise.Layers(around.X + 40, around.Y, 2, 0.6f) - 0.5f;

        return glow * (1 + rays * ray * Math.Min(1, distance * 4));
    }

    private float thicknessAt(Vector2 place, int layers) =>
        noise.Layers(place.X * cloudScale, place.Y * cloudScale * stretch, layers, 0.55f);
}
