using vrk.core.match.selection;

namespace vantrel.match.selection;

/// <summary>Follows the open choice, for what stands around the board and isn't chosen itself.</summary>
public sealed class SelectionModels : Component
{
    private readonly SelectionButtonsModel buttons = new();
    private Selection? selection;

    public SelectionButtonsModel Buttons
    {
        get
        {
            buttons.Follow(selection.Exists() || Finder.TryFind(out selection) ? selection.CurrentChoice : null);
            return buttons;
        }
    }
}
