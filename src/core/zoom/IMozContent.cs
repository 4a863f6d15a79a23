namespace vrk.core.zoom;

/// <summary>Shows more of what the player looks at.</summary>
public interface IMozContent
{
    /// <summary>Null while it is inactive.</summary>
    DataComposition? TargetData { get; }

    bool Active => TargetData is not null;

    void Activate(DataComposition target);

    void Deactivate();
}
