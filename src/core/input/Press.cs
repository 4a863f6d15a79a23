namespace vrk.core.input;

/// <summary>A button or finger from when it goes down until it goes up.</summary>
public class Press
{
    public required InputSample Down { get; init; }

    /// <summary>The latest sample.</summary>
    public required InputSample Current { get; init; }

    /// <summary>Null while it is down.</summary>
    public InputSample? Up { get; init; }
}
