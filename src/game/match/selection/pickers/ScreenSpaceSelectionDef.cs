namespace vantrel.match.selection.pickers;

/// <summary>The places that a kind of question has on the screen.</summary>
public sealed class ScreenSpaceSelectionDef
{
    [Authored]
    public ScreenSpaceSelectionTypes Type { get; private set; }

    /// <summary>Seen while the question is open.</summary>
    [Authored]
    public SceneObject Overlay { get; private set; } = null!;

    /// <summary>Where the card waits that the question is about.</summary>
    [Authored]
    public Transform EntityPresentationTransform { get; private set; } = null!;

    [Authored]
    public List<ScreenSpaceSelectionOption> Options { get; private set; } = [];
}
