using vrk.core.ui;

namespace vantrel.ui.lists;

/// <summary>Lets a button that turns pages be used only while there is a page to turn to.</summary>
public class CanPageValidator : Component, ISelectableValidator
{
    [Authored]
    private PageableListArea pageableList = null!;

    /// <summary>Whether the button goes on; else it goes back.</summary>
    [Authored]
    private bool increment;

    public bool Validate =>
        pageableList.Model is not null && (increment ? pageableList.CanIncrementDisplay : pageableList.CanDecrementDisplay);

    public bool enabled => Enabled;
}
