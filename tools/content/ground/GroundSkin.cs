/*
 * Gives the colours and lights in which one board differs from another, while the form of the
 * ground stays the same for each, and lists the boards there are. GroundSight follows its rays
 * before it gets a skin, so one sight can be shown in several skins without finding its points
 * again. GroundSurface then reads the colours of stone, rock, water and leaves, calls Cover with a
 * place seen from above and how much of a joint is there, and calls Glow with a point of the
 * water. An entry of All that leaves a value out keeps the default, so changing a default changes
 * those boards too.
 */
namespace vantrel.tools.ground;

/// <summary>What makes one board look other than the rest: its stones, its light, and what lies there. Without any it is the old table.</summary>
/// <param name="Name">With it the names of its pictures begin; empty for the old table's.</param>
internal sealed record GroundSkin(string Name)
{
    /// <summary>
    /// In linear light and before the grain: the stone is this times 0.74 plus noise, so noise of
    /// 0.5 gives 0.74 + 0.195 = 0.935 of it.
    /// </summary>
    public Vector3 Stone { get; init; } = new(0.115f, 0.13f, 0.17f);

    /// <summary>
    /// Laid over the slabs by at most 0.8, so a fifth of the stone's own colour still shows where
    /// it is thickest.
    /// </summary>
    public Vector3 Moss { get; init; } = new(0.06f, 0.115f, 0.07f);

    /// <summary>The lines that show where units stand.</summary>
    public Vector3 Inlay { get; init; } = new(0.5f, 0.36f, 0.15f);

    /// <summary>Those around a player's place.</summary>
    public Vector3 Ray { get; init; } = new(0.24f, 0.17f, 0.085f);

    /// <summary>
    /// Steep rock shows it whole, but where the normal's Y is over 0.55 a fixed green takes 70
    /// percent, whatever the skin.
    /// </summary>
    public Vector3 Rock { get; init; } = new(0.13f, 0.145f, 0.18f);

    /// <summary>
    /// Taken as it is, without noise. What Glow returns is handed on beside it and not mixed into
    /// it.
    /// </summary>
    public Vector3 Water { get; init; } = new(0.035f, 0.075f, 0.115f);

    /// <summary>Of the trees, from their darkest leaves to the lightest.</summary>
    public (Vector3 Dark, Vector3 Light) Leaves { get; init; } = (new(0.03f, 0.075f, 0.07f), new(0.13f, 0.24f, 0.15f));

    /// <summary>Whether some of the leaves lie on the stones.</summary>
    public bool HasFallenLeaves { get; init; }

    /// <summary>
    /// How much of it falls on a point is found beforehand, as GroundPoint.Moon, from a direction
    /// that no skin changes; another colour here needs no new shadows.
    /// </summary>
    public Vector3 Moonlight { get; init; } = new(0.50f, 0.64f, 0.98f);

    /// <summary>
    /// GroundPoint.Open, the share of the sky that a point sees, is likewise found without the
    /// skin.
    /// </summary>
    public Vector3 Skylight { get; init; } = new(0.195f, 0.247f, 0.391f);

    /// <summary>The clouds below: the gaps between them, their dark sides and their light ones.</summary>
    public (Vector3 Gaps, Vector3 Shaded, Vector3 Moonlit) Clouds { get; init; } =
        (new(0.010f, 0.016f, 0.032f), new(0.030f, 0.046f, 0.085f), new(0.15f, 0.19f, 0.29f));

    /// <summary>
    /// The strength of a light and not a share thrown back, so a part of it may be above 1, as red
    /// is here.
    /// </summary>
    public Vector3 MyLamps { get; init; } = new(1.5f, 0.88f, 0.34f);

    /// <summary>
    /// GroundPlan gives the lamps' places once, mirrored to both halves, so it takes a colour
    /// unlike MyLamps to tell the two sides' lamps apart.
    /// </summary>
    public Vector3 TheirLamps { get; init; } = new(0.70f, 0.54f, 1.15f);

    /// <summary>What lies on the stones.</summary>
    public Func<Vector2, float, GroundCover> Cover { get; init; } = static (_, _) => default;

    /// <summary>The water's own light.</summary>
    public Func<Vector3, Vector3> Glow { get; init; } = static _ => Vector3.Zero;

    /// <summary>
    /// Made once and shared, so treat the array as read-only. Names have to differ, since the
    /// pictures' names begin with them. Only the first and the orchard have fallen leaves, and only
    /// the kiln sets Glow.
    /// </summary>
    public static GroundSkin[] All { get; } =
    [
        new("") { HasFallenLeaves = true },
        new("kiln")
        {
            Stone = new(0.05f, 0.043f, 0.045f),
            Moss = new(0.12f, 0.05f, 0.03f),
            Inlay = new(0.75f, 0.3f, 0.08f),
            Ray = new(0.32f, 0.10f, 0.04f),
            Rock = new(0.07f, 0.05f, 0.05f),
            Water = new(0.06f, 0.02f, 0.01f),
            Leaves = (new(0.04f, 0.02f, 0.02f), new(0.30f, 0.09f, 0.04f)),
            Moonlight = new(0.62f, 0.42f, 0.40f),
            Skylight = new(0.26f, 0.17f, 0.17f),
            Clouds = (new(0.05f, 0.012f, 0.006f), new(0.05f, 0.026f, 0.026f), new(0.20f, 0.10f, 0.08f)),
            MyLamps = new(1.7f, 0.62f, 0.2f),
            TheirLamps = new(0.9f, 0.3f, 0.16f),
            Cover = GroundCover.Embers,
            Glow = GroundCover.Lava,
        },
        new("orchard")
        {
            Stone = new(0.13f, 0.10f, 0.19f),
            Moss = new(0.10f, 0.16f, 0.13f),
            Inlay = new(0.62f, 0.45f, 0.72f),
            Ray = new(0.32f, 0.18f, 0.42f),
            Rock = new(0.13f, 0.11f, 0.17f),
            Water = new(0.05f, 0.05f, 0.13f),
            Leaves = (new(0.22f, 0.08f, 0.17f), new(0.85f, 0.46f, 0.62f)),
            HasFallenLeaves = true,
            Moonlight = new(0.66f, 0.56f, 1.0f),
            Skylight = new(0.26f, 0.21f, 0.42f),
            Clouds = (new(0.018f, 0.010f, 0.036f), new(0.05f, 0.034f, 0.095f), new(0.24f, 0.16f, 0.35f)),
            MyLamps = new(1.35f, 0.84f, 0.66f),
            TheirLamps = new(0.8f, 0.5f, 1.1f),
            Cover = GroundCover.Petals,
        },
        new("snow")
        {
            Stone = new(0.16f, 0.18f, 0.23f),
            Moss = new(0.3f, 0.34f, 0.4f),
            Inlay = new(0.25f, 0.42f, 0.30f),
            Ray = new(0.10f, 0.24f, 0.16f),
            Rock = new(0.2f, 0.22f, 0.28f),
            Water = new(0.20f, 0.28f, 0.38f),
            Leaves = (new(0.10f, 0.17f, 0.17f), new(0.72f, 0.80f, 0.92f)),
            Moonlight = new(0.62f, 0.74f, 1.0f),
            Skylight = new(0.22f, 0.28f, 0.42f),
            Clouds = (new(0.02f, 0.03f, 0.055f), new(0.06f, 0.08f, 0.13f), new(0.28f, 0.33f, 0.45f)),
            MyLamps = new(0.86f, 0.68f, 0.52f),
            TheirLamps = new(0.6f, 0.62f, 1.1f),
            Cover = GroundCover.Snow,
        },
        new("tide")
        {
            Stone = new(0.10f, 0.19f, 0.21f),
            Moss = new(0.05f, 0.2f, 0.16f),
            Inlay = new(0.75f, 0.72f, 0.6f),
            Ray = new(0.42f, 0.40f, 0.32f),
            Rock = new(0.10f, 0.16f, 0.18f),
            Water = new(0.03f, 0.16f, 0.18f),
            Leaves = (new(0.05f, 0.13f, 0.12f), new(0.22f, 0.42f, 0.34f)),
            Moonlight = new(0.42f, 0.80f, 0.92f),
            Skylight = new(0.15f, 0.30f, 0.36f),
            Clouds = (new(0.004f, 0.03f, 0.04f), new(0.012f, 0.065f, 0.085f), new(0.07f, 0.24f, 0.29f)),
            MyLamps = new(1.15f, 1.0f, 0.62f),
            TheirLamps = new(0.3f, 0.8f, 0.9f),
            Cover = GroundCover.Puddles,
        },
    ];
}
