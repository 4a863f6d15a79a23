using System.Numerics;

namespace vrk.engine.art;

/// <summary>
/// The right half of a figure, from the top of its axis to the bottom: 8 to 11 points in a circle of about size 1.
/// </summary>
/// <param name="Mark">Where a creature's right eye or a relic's core sits.</param>
/// <param name="MarkSize">How large it is.</param>
internal sealed record FigureShape(Vector2 Mark, float MarkSize, params Vector2[] Outline)
{
    public static readonly FigureShape[] Creatures =
    [
        // Wolf: upright ears, ruffs, a long muzzle.
        new(new(0.23f, -0.1f), 0.14f, new(0, -0.4f), new(0.2f, -0.52f), new(0.44f, -1.02f), new(0.6f, -0.45f),
            new(0.62f, -0.12f), new(0.88f, 0.16f), new(0.56f, 0.2f), new(0.6f, 0.5f), new(0.3f, 0.46f), new(0.2f, 0.84f), new(0, 1)),

        // Horns that sweep outwards over a narrow jaw.
        new(new(0.22f, -0.12f), 0.15f, new(0, -0.5f), new(0.2f, -0.6f), new(0.52f, -0.66f), new(0.82f, -1.08f),
            new(0.78f, -0.55f), new(0.5f, -0.26f), new(0.6f, 0.12f), new(0.4f, 0.36f), new(0.3f, 0.72f), new(0.13f, 0.66f), new(0, 1)),

        // Antlers.
        new(new(0.2f, -0.12f), 0.12f, new(0, -0.42f), new(0.13f, -0.55f), new(0.3f, -1.05f), new(0.37f, -0.62f),
            new(0.68f, -1.02f), new(0.6f, -0.52f), new(0.98f, -0.55f), new(0.5f, -0.24f), new(0.4f, 0.2f), new(0.2f, 0.74f), new(0, 0.95f)),

        // Owl: tufts, a round face, a beak.
        new(new(0.32f, -0.14f), 0.19f, new(0, -0.52f), new(0.3f, -0.62f), new(0.7f, -1), new(0.74f, -0.42f),
            new(0.86f, 0.04f), new(0.72f, 0.48f), new(0.42f, 0.82f), new(0.14f, 0.74f), new(0, 1)),

        // A crowned helmet.
        new(new(0.24f, -0.02f), 0.14f, new(0, -1.1f), new(0.15f, -0.64f), new(0.36f, -0.95f), new(0.44f, -0.55f),
            new(0.7f, -0.76f), new(0.62f, -0.16f), new(0.72f, 0.28f), new(0.44f, 0.56f), new(0.34f, 0.95f), new(0, 0.74f)),

        // Wide fins.
        new(new(0.2f, -0.16f), 0.12f, new(0, -0.62f), new(0.2f, -0.44f), new(0.58f, -0.62f), new(1.25f, -0.62f),
            new(0.98f, -0.14f), new(0.6f, 0.02f), new(0.74f, 0.42f), new(0.32f, 0.36f), new(0.18f, 0.72f), new(0, 1.1f)),

        // A serpent's hood.
        new(new(0.18f, -0.36f), 0.12f, new(0, -0.86f), new(0.24f, -0.78f), new(0.34f, -0.5f), new(0.66f, -0.42f),
            new(0.9f, 0.04f), new(0.7f, 0.46f), new(0.36f, 0.64f), new(0.32f, 1), new(0, 0.84f)),

        // A mane like the sun.
        new(new(0.2f, -0.08f), 0.13f, new(0, -1), new(0.24f, -0.66f), new(0.56f, -0.9f), new(0.6f, -0.46f),
            new(0.98f, -0.34f), new(0.74f, 0.02f), new(0.96f, 0.38f), new(0.56f, 0.44f), new(0.5f, 0.86f), new(0.2f, 0.68f), new(0, 1)),

        // A stone giant: small head, heavy shoulders.
        new(new(0.13f, -0.42f), 0.09f, new(0, -0.8f), new(0.27f, -0.76f), new(0.33f, -0.36f), new(0.72f, -0.52f),
            new(1.06f, -0.16f), new(0.9f, 0.24f), new(0.76f, 0.78f), new(0.42f, 0.94f), new(0, 0.7f)),

        // Dragon.
        new(new(0.23f, -0.08f), 0.13f, new(0, -0.46f), new(0.14f, -0.86f), new(0.28f, -0.48f), new(0.66f, -1),
            new(0.56f, -0.36f), new(1, -0.36f), new(0.62f, 0.02f), new(0.64f, 0.36f), new(0.32f, 0.4f), new(0.26f, 0.84f), new(0, 0.96f)),

        // Spider.
        new(new(0.15f, -0.14f), 0.1f, new(0, -0.42f), new(0.22f, -0.44f), new(0.26f, -1), new(0.44f, -0.36f),
            new(1.05f, -0.78f), new(0.62f, -0.06f), new(1.1f, 0.4f), new(0.46f, 0.28f), new(0.56f, 0.98f), new(0.2f, 0.5f), new(0, 0.82f)),

        // A bird with raised wings.
        new(new(0.1f, -0.46f), 0.08f, new(0, -0.84f), new(0.17f, -0.6f), new(0.26f, -0.3f), new(0.74f, -0.98f),
            new(1.22f, -0.86f), new(1, -0.3f), new(0.8f, 0), new(0.5f, 0.2f), new(0.24f, 0.36f), new(0.36f, 1.04f), new(0, 0.7f)),
    ];

    public static readonly FigureShape[] Relics =
    [
        // Sword, point down.
        new(new(0, -0.46f), 0.13f, new(0, -1.1f), new(0.16f, -1), new(0.1f, -0.66f), new(0.66f, -0.62f), new(0.72f, -0.4f),
            new(0.2f, -0.3f), new(0.17f, 0.66f), new(0, 1.12f)),

        // Standing stone.
        new(new(0, -0.3f), 0.18f, new(0, -1.1f), new(0.26f, -0.78f), new(0.36f, 0.2f), new(0.34f, 0.52f), new(0.64f, 0.66f),
            new(0.66f, 0.9f), new(0.3f, 0.94f), new(0, 1)),

        // Chalice.
        new(new(0, -0.2f), 0.2f, new(0, -0.56f), new(0.58f, -0.74f), new(0.7f, -0.36f), new(0.5f, 0.12f), new(0.15f, 0.32f),
            new(0.13f, 0.62f), new(0.46f, 0.82f), new(0.42f, 0.96f), new(0, 0.98f)),

        // Amulet with wings.
        new(new(0, 0), 0.26f, new(0, -0.92f), new(0.2f, -0.52f), new(0.68f, -0.78f), new(1.1f, -0.5f), new(0.62f, -0.1f),
            new(0.76f, 0.2f), new(0.38f, 0.36f), new(0.3f, 0.72f), new(0, 1.06f)),

        // Crown.
        new(new(0, 0.18f), 0.18f, new(0, -0.78f), new(0.16f, -0.16f), new(0.5f, -0.72f), new(0.56f, -0.12f), new(1, -0.56f),
            new(0.82f, 0.3f), new(0.78f, 0.62f), new(0.4f, 0.7f), new(0, 0.76f)),

        // Hourglass.
        new(new(0, 0), 0.14f, new(0, -0.94f), new(0.66f, -0.94f), new(0.68f, -0.74f), new(0.52f, -0.66f), new(0.46f, -0.4f),
            new(0.15f, 0), new(0.46f, 0.4f), new(0.52f, 0.66f), new(0.68f, 0.74f), new(0.66f, 0.94f), new(0, 0.94f)),

        // Shield.
        new(new(0, -0.14f), 0.22f, new(0, -0.86f), new(0.34f, -0.72f), new(0.8f, -0.84f), new(0.76f, -0.3f), new(0.86f, 0.06f),
            new(0.6f, 0.5f), new(0.28f, 0.84f), new(0, 1.08f)),

        // Lantern.
        new(new(0, 0.08f), 0.26f, new(0, -1.06f), new(0.14f, -0.86f), new(0.2f, -0.62f), new(0.62f, -0.4f), new(0.46f, -0.28f),
            new(0.56f, 0.36f), new(0.7f, 0.5f), new(0.44f, 0.72f), new(0.16f, 0.78f), new(0, 1)),
    ];
}
