namespace vrk.engine.sound;

/// <summary>Sounds whose volume is set together.</summary>
public sealed class SoundCategory
{
    [Authored]
    public string Name = "";

    /// <summary>The name of the category that this one is part of, if any.</summary>
    [Authored]
    public string Parent = "";

    /// <summary>From 0 to 1.</summary>
    [Authored]
    public float Volume = 1;

    /// <summary>With the volumes of the categories around it.</summary>
    public float TotalVolume => Math.Clamp(Volume, 0, 1) * (Within?.TotalVolume ?? 1);

    internal SoundCategory? Within { get; set; }

    /// <summary>Whether it is the other category or part of it.</summary>
    public bool IsIn(SoundCategory other) => this == other || (Within?.IsIn(other) ?? false);
}
