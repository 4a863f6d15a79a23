using vrk.core.input.modules;
using vrk.engine.ui;

namespace vrk.core.input.navigation;

/// <summary>
/// Has the list around it bring its whole row into sight when the control beside it is selected, whoever selects it. Where the player moves
/// on by keys, the control itself comes into sight anyway.
/// </summary>
public class AutoScrollOnSelect : Component, ISelectHandler
{
    /// <summary>What the player must be using; empty for anything.</summary>
    [Authored]
    private string limitToInputModuleType = "Gamepad";

    public void HandleSelect(UiEvent cause)
    {
        var area = Object.GetComponentInParents<ScrollArea>();

        if (area.Exists() && area.Content.Exists()
            && (limitToInputModuleType.Length == 0 || limitToInputModuleType == EventSystem.Current.GetCurrentModuleType()))
        {
            area.ScrollTo(rowIn(area.Content));
        }
    }

    /// <summary>The child of the contents in which this lies.</summary>
    private RectTransform rowIn(Transform contents)
    {
        for (var node = Transform; node.Exists(); node = node.Parent)
        {
            if (node.Parent == contents && node is RectTransform row)
            {
                return row;
            }
        }

        throw new InvalidOperationException($"{Path}: {nameof(AutoScrollOnSelect)} needs a scroll area whose contents it is a part of.");
    }
}
