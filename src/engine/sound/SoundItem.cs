namespace vrk.engine.sound;

/// <summary>A sound as the game knows it: a name, and how what is behind it is played.</summary>
public sealed class SoundItem
{
    [Authored]
    public string Name = "";

    /// <summary>The name of its <see cref="SoundCategory"/>.</summary>
    [Authored]
    public string Category = "";

    /// <summary>What can be heard. One of these, or of the <see cref="References"/>, is picked each time.</summary>
    [Authored]
    public List<SoundClip> Clips = [];

    /// <summary>Clips that an <see cref="IClipResolver"/> finds when they are played.</summary>
    [Authored]
    public List<string> References = [];

    [Authored]
    public ClipOrder Order;

    /// <summary>Whether the clip begins again without a break until it is stopped.</summary>
    [Authored]
    public bool Loops;

    /// <summary>From 0 to 1.</summary>
    [Authored]
    public float Volume = 1;

    /// <summary>How much softer it may be at random: 0.2 for down to a fifth less.</summary>
    [Authored]
    public float VolumeRange;

    /// <summary>How many semitones higher or lower it may be at random.</summary>
    [Authored]
    public float PitchRange;

    /// <summary>Seconds until it begins.</summary>
    [Authored]
    public float Delay;

    [Authored]
    public float FadeIn;

    /// <summary>How many seconds it takes to fade away when it is stopped.</summary>
    [Authored]
    public float FadeOut = 0.05f;

    /// <summary>How often it can sound at once; one more ends the oldest. 0 sets no limit.</summary>
    [Authored]
    public int Most = 4;

    /// <summary>Played again within so many seconds, it stays silent.</summary>
    [Authored]
    public float Spacing = 0.03f;

    /// <summary>When too much sounds at once, what matters least gives way.</summary>
    [Authored]
    public int Priority;

    /// <summary>
    /// Up to this distance from the listener it is at its loudest, at twice that half as loud. At 0 its place is not heard.
    /// </summary>
    [Authored]
    public float Reach;

    internal SoundCategory Within { get; set; } = null!;

    internal ClipPicker Picker { get; } = new();

    /// <summary>When it was last played, on the unscaled clock.</summary>
    internal double LastPlayed { get; set; } = double.NegativeInfinity;
}
