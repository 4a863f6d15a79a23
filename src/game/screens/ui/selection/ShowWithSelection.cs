using vrk.core.data;

namespace vantrel.ui.selection;

/// <summary>Shows an object while anything is selected.</summary>
public class ShowWithSelection : VersionedSubscriber<SelectedData>
{
    [Authored("object")]
    public SceneObject ShownObject = null!;

    /// <summary>False keeps the object hidden whatever is selected.</summary>
    [Authored]
    public bool ShowForSelection = true;

    protected override void dirtyUpdate()
    {
        var isWanted = Model!.Selected is not null && ShowForSelection;

        if (ShownObject.ActiveInHierarchy != isWanted)
        {
            ShownObject.SetActive(isWanted);
        }
    }
}
