using vrk.core.data;
using vrk.core.ui;
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.ui.selection;

/// <summary>The base of what shows whether its row is the selected one of the list around it.</summary>
/// <typeparam name="T">Which selection of the list it is.</typeparam>
public abstract class SelectionView<T> : Subscriber
    where T : SelectedData<DataComposition>
{
    private SubscriptionProvider list = null!;
    private DataComposition? listData;
    private T? selection;
    private bool? cachedSelected;

    /// <summary>What was hidden has forgotten how it looked.</summary>
    protected override void onEnable() => cachedSelected = null;

    protected override void start() => list = SubscriptionProvider.GetParentProvider(this);

    protected override void update()
    {
        // It can come later than the rest.
        if (list.Data != listData || selection is null)
        {
            listData = list.Data;
            selection = listData?.TryGetOne<T>();
        }

        var isSelected = Data is not null && selection?.Selected == Data;

        if (isSelected != cachedSelected)
        {
            cachedSelected = isSelected;
            show(isSelected);
        }
    }

    /// <summary>Called at first, and whenever that changes.</summary>
    protected abstract void show(bool isSelected);
}

/// <summary>Shows an object in the selected row of a list, or in all others.</summary>
public sealed class SelectedObject : SelectionView<SelectedData>
{
    [Authored]
    public SceneObject SelectedGameObject = null!;

    [Authored]
    public bool EnabledWithSelection = true;

    protected override void show(bool isSelected) => SelectedGameObject.SetActive(isSelected == EnabledWithSelection);
}

/// <summary>Shows an object while anything is selected.</summary>
public class ShowWithSelection : VersionedSubscriber<SelectedData>
{
    [Authored("object")]
    public SceneObject ShownObject = null!;

    /// <summary>False keeps the object hidden whatever is selected.</summary>
    [Authored]
    public bool ShowForSelection = true;

    protected override void dirtyUpdate() => ShownObject.SetActive(Model!.Selected is not null && ShowForSelection);
}

/// <summary>Hides an object while anything is selected.</summary>
public sealed class DeactivateOnAnySelection : VersionedSubscriber<SelectedData>
{
    [Authored]
    private SceneObject objToControl = null!;

    /// <summary>Data without a selection has nothing selected either.</summary>
    protected override void dataChanged() => show();

    protected override void dirtyUpdate() => show();

    private void show() => objToControl.SetActive(Data!.TryGetOne<SelectedData>()?.Selected is null);
}

/// <summary>Lets the control beside it be used only while something is selected.</summary>
public sealed class SetSelectableFromSelectedData : VersionedSubscriber<SelectedData>
{
    protected override void dirtyUpdate() => this.GetComponentOrThrow<Selectable>().Interactable = Model!.Selected is not null;
}

/// <summary>Lets all controls below it be used only while something is selected.</summary>
public sealed class SetCanvasGroupInteractableFromSelectedData : VersionedSubscriber<SelectedData>
{
    protected override void dirtyUpdate() => this.GetComponentOrThrow<Group>().Interactable = Model!.Selected is not null;
}

/// <summary>Lets a control be used only while something is selected.</summary>
public sealed class SelectedDataSelectableValidator : VersionedSubscriber<SelectedData>, ISelectableValidatorWithTooltip
{
    /// <summary>The key of the text that says what to select; empty for none.</summary>
    [Authored]
    private string noSelectedDataTooltipKey = "";

    private LocalizableText? noSelectedDataToolTip;
    private bool isValid;

    public bool Validate => isValid;

    public LocalizableText? DisabledTooltip =>
        noSelectedDataTooltipKey.Length > 0 ? noSelectedDataToolTip ??= new LocalizableText(noSelectedDataTooltipKey) : null;

    public bool enabled => Enabled;

    protected override void dirtyUpdate() => isValid = Model!.Selected is not null;
}

/// <summary>Shows what is selected elsewhere in the scene.</summary>
public class SelectedProvider : VersionedSubscriber<SelectedData>
{
    [Authored]
    private SubscriptionProvider forwardedProvider = null!;

    protected override void dirtyUpdate() => forwardedProvider.Data = Model!.Selected;
}

/// <summary>Has a copy of a template that shows what is selected, a new one for each selection.</summary>
public class InstantiateSelected : VersionedSubscriber<SelectedData>
{
    [Authored]
    private SubscriptionProvider prefab = null!;

    private SubscriptionProvider? instance;

    protected override void dirtyUpdate()
    {
        if (instance.Exists())
        {
            instance.Object.Destroy();
        }

        instance = Model!.Selected is { } selected
            ? GameObjectUtil.InstantiateWithDataComposition(prefab, Transform, selected, autoMatchRectSizeDeltas: false)
            : null;
    }
}

/// <summary>Tells a row of a list whether it is the selected one.</summary>
public sealed class EventsForSelected : SelectionView<SelectedData>
{
    [Authored]
    private SceneEvent<bool> isSelected = new();

    protected override void show(bool isSelected) => this.isSelected.Invoke(isSelected);
}

/// <summary>Tells a row whether it is the one that is selected if the player selects none.</summary>
public sealed class EventsForDefaultSelected : SelectionView<DefaultSelectedData>
{
    [Authored]
    private SceneEvent<bool> isDefaultSelected = new();

    protected override void show(bool isSelected) => isDefaultSelected.Invoke(isSelected);
}

/// <summary>Tells a row whether it was the selected one when the list first showed.</summary>
public sealed class EventsForInitiallySelected : SelectionView<InitiallySelectedData>
{
    [Authored]
    private SceneEvent<bool> isInitialSelection = new();

    protected override void show(bool isSelected) => isInitialSelection.Invoke(isSelected);
}

/// <summary>Keeps a parameter of its animator on while its row is the selected one.</summary>
public sealed class AnimatedSelection : SelectionView<SelectedData>
{
    [Authored]
    private string parameterName = "Selected";

    protected override void show(bool isSelected) => this.GetComponentOrThrow<Animator>().SetBool(parameterName, isSelected);
}

/// <summary>Sets a parameter of its animator each time the selection changes.</summary>
public class SetAnimBoolOnSelected : VersionedSubscriber<SelectedData>
{
    [Authored]
    private string boolName = "Expand";

    [Authored]
    private bool changedValue;

    protected override void dirtyUpdate() => this.GetComponentOrThrow<Animator>().SetBool(boolName, changedValue);
}
