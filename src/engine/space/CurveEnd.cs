namespace vrk.engine.space;

/// <summary>What a <see cref="Curve"/> does before its first and after its last key.</summary>
public enum CurveEnd
{
    /// <summary>Keeps the value of the nearest key.</summary>
    Clamp,

    /// <summary>Starts over.</summary>
    Loop,

    /// <summary>Runs back and forth.</summary>
    PingPong,
}
