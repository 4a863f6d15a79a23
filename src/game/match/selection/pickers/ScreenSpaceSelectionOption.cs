using vantrel.match.state;
using vrk.engine.drawing;

namespace vantrel.match.selection.pickers;

/// <summary>A place on the screen that stands for an answer.</summary>
public sealed class ScreenSpaceSelectionOption
{
    [Authored]
    public Transform Place { get; private set; } = null!;

    /// <summary>Seen while the player holds the card over it.</summary>
    [Authored]
    public SceneObject Hover { get; private set; } = null!;

    /// <summary>For places that say what the question's own option is called.</summary>
    [Authored]
    public Text? Label { get; private set; }

    /// <summary>What is chosen by it, where that is one of the places that every match has.</summary>
    [Authored]
    public EntityNames Entity { get; private set; } = EntityNames.Unknown;
}
