namespace vrk.engine.sound.synth;

/// <summary>What a layer lets through.</summary>
public enum Filter
{
    None,

    /// <summary>What is below the cut-off: takes the edge off.</summary>
    Low,

    /// <summary>What is around it: gives noise a pitch.</summary>
    Band,

    /// <summary>What is above it: takes the weight off.</summary>
    High,
}
