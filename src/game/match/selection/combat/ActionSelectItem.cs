using vrk.core.match.selection.messages;

namespace vantrel.match.selection.combat;

/// <summary>A button for something that a unit can do. It warns of what would only harm the player.</summary>
public sealed class ActionSelectItem : Component
{
    [Authored]
    private SceneObject warning = null!;

    /// <summary>Null hides it.</summary>
    public void Show(SelectableAction? action)
    {
        Object.SetActive(action is not null);
        warning.SetActive(action is { TargetPreference: TargetPreference.Negative });
    }
}
