namespace vantrel.tools.ground;

/// <summary>
/// What a ray from the eye meets, whatever that is made of. Finding it is nearly all the work, so the boards, which have one form, share it.
/// </summary>
/// <param name="Place">Where; behind the board, somewhere in the clouds.</param>
/// <param name="Normal">The way out of the surface.</param>
/// <param name="IsGround">Whether it isn't the clouds.</param>
/// <param name="Open">How much of the sky it sees.</param>
/// <param name="Moon">How much of the moon's light falls on it.</param>
internal readonly record struct GroundPoint(Vector3 Place, Vector3 Normal, GroundStuff Stuff, bool IsGround, float Open, float Moon)
{
    private const float flat = 0.98f;
    private const float near = 0.08f;

    public static GroundPoint SeenAlong(GroundView view, Vector3 ray)
    {
        if (!GroundShape.TryMeet(view, ray, out var place, out var stuff))
        {
            return new GroundPoint(place, Vector3.UnitY, stuff, false, 1, 0);
        }

        var isWater = stuff == GroundStuff.Water;
        var normal = isWater ? GroundLight.WaveAt(place) : GroundShape.NormalAt(place);
        var direct = MathF.Max(0, Vector3.Dot(normal, GroundLight.ToMoon));
        return new GroundPoint(place, normal, stuff, true, GroundShape.OpennessOf(place, isWater ? Vector3.UnitY : normal),
            direct > 0 ? direct * GroundShape.LightFrom(GroundLight.ToMoon, place + normal * 0.02f) : 0);
    }

    /// <summary>Whether it lies on one smooth surface with another one.</summary>
    public bool GoesOnTo(GroundPoint other) =>
        IsGround == other.IsGround
        && (!IsGround || (Stuff == other.Stuff && Vector3.DistanceSquared(Place, other.Place) < near * near && Vector3.Dot(Normal, other.Normal) > flat));

    /// <summary>The point of its surface that another ray meets, close by.</summary>
    public GroundPoint Along(GroundView view, Vector3 ray) =>
        IsGround && Vector3.Dot(ray, Normal) is var steep && MathF.Abs(steep) > 0.02f
            ? this with { Place = view.Eye + ray * (Vector3.Dot(Place - view.Eye, Normal) / steep) }
            : this;
}
