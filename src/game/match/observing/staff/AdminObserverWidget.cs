namespace vantrel.match.observing.staff;

/// <summary>A panel that staff can open over the board, and move.</summary>
public sealed class AdminObserverWidget
{
    /// <summary>Under which its place is kept.</summary>
    [Authored]
    public string Name { get; set; } = "";

    [Authored]
    public SceneObject Prototype { get; set; } = null!;

    /// <summary>Where it opens for the first time.</summary>
    [Authored]
    public Vector3 DefaultPosition { get; set; }

    /// <summary>Null while it is closed.</summary>
    public SceneObject? Instance { get; set; }
}
