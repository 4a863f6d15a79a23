using SkiaSharp;

namespace vrk.engine.drawing;

internal enum PictureState
{
    /// <summary>Nobody has looked for it yet.</summary>
    New,

    Coming,

    /// <summary>It was never drawn.</summary>
    Missing,

    Ready,

    Failed,

    /// <summary>The store gave it up. Whoever still needs it asks again.</summary>
    Gone,
}

/// <summary>A picture in a <see cref="PictureStore{TKey}"/>. Its pixels may go when others need the memory and nobody shows it.</summary>
internal sealed class KeptPicture(string? file)
{
    /// <summary>Null for one that is not kept on the disk.</summary>
    public string? File => file;

    /// <summary>Those who are drawn again when the state changes.</summary>
    public HashSet<Visual> Askers { get; } = [];

    public SKImage? Pixels { get; set; }

    public PictureState State { get; set; }

    /// <summary>The last frame.</summary>
    public int UsedIn { get; private set; }

    /// <summary>The last frame in which the player looked at where it belongs.</summary>
    public int SeenIn { get; private set; }

    /// <summary>The last screen, as the store counts them.</summary>
    public int UsedOn { get; set; }

    public long Bytes => Pixels is null ? 0 : (long)Pixels.Width * Pixels.Height * 4;

    /// <summary>Somebody needs it in this frame.</summary>
    public void Use(int frame, bool isInSight)
    {
        UsedIn = frame;
        SeenIn = isInSight ? frame : SeenIn;
    }
}
