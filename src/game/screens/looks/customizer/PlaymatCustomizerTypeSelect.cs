using vrk.core.ui;
using static vantrel.looks.customizer.PlaymatCustomizerController;

namespace vantrel.looks.customizer;

/// <summary>For the tab of a kind.</summary>
public sealed class PlaymatCustomizerTypeSelect : Component
{
    [Authored]
    private SelectionType selectionType;

    [Authored]
    private PlaymatCustomizerController controller = null!;

    public void Event_Toggle(bool isOn)
    {
        if (isOn && Object.ActiveInHierarchy)
        {
            controller.SelectedType = selectionType;
        }
    }
}

/// <summary>Lets the player save only what they may, and says why not.</summary>
public sealed class PlaymatCustomizerSaveButtonValidator : Component, ISelectableValidatorWithTooltip
{
    [Authored]
    private PlaymatCustomizerController playmatCustomizerController = null!;

    private LocalizableText? disabledTooltip;

    public bool Validate => playmatCustomizerController.ValidateSave(out disabledTooltip);

    public LocalizableText? DisabledTooltip => disabledTooltip;

    public bool enabled => Enabled;
}

/// <summary>Lets the player save only what is another choice than the one that is saved.</summary>
public sealed class LooksChangedValidator : Component, ISelectableValidator
{
    [Authored]
    private PlaymatCustomizerController controller = null!;

    public bool Validate => controller.IsDifferent;

    public bool enabled => Enabled;
}

/// <summary>Says which kind the player looks at.</summary>
public sealed class EventsForSelectedPlaymatCustomizerType : Component
{
    [Authored]
    private PlaymatCustomizerController? controller;

    [Authored]
    private List<EventsForSelectionType> onSelectedEvents = [];

    private SelectionType lastSelectionType = SelectionType.Uninitialized;

    protected override void OnStarted()
    {
        if (!controller.Exists())
        {
            Log.Error("EventsForSelectedPlaymatCustomizerType requires a serialized controller.");
            Enabled = false;
        }
    }

    protected override void OnFrame()
    {
        if (controller!.SelectedType is var type && type != lastSelectionType)
        {
            lastSelectionType = type;
            tell(type);
        }
    }

    /// <summary>What goes does so first: some objects are there for several kinds.</summary>
    private void tell(SelectionType type)
    {
        foreach (var one in onSelectedEvents.OrderBy(one => one.SelectionType == type))
        {
            one.OnSelected.Invoke(one.SelectionType == type);
        }
    }

    public sealed class EventsForSelectionType
    {
        [Authored]
        public SelectionType SelectionType { get; set; }

        [Authored]
        public SceneEvent<bool> OnSelected { get; } = new();
    }
}

/// <summary>Says with each kind whether several can be chosen.</summary>
public sealed class EventsForCosmeticMultiSelectionState : Component
{
    [Authored]
    private PlaymatCustomizerController controller = null!;

    [Authored]
    private SceneEvent multiSelectActive = new();

    [Authored]
    private SceneEvent multiSelectInactive = new();

    private SelectionType lastSelectionType = SelectionType.Uninitialized;

    protected override void OnFrame()
    {
        if (controller.SelectedType != lastSelectionType)
        {
            lastSelectionType = controller.SelectedType;
            (controller.MultiSelectStateForSelectedType ? multiSelectActive : multiSelectInactive).Invoke();
        }
    }
}

/// <summary>Says whether a row is one of several that are chosen.</summary>
public sealed class EventsForCosmeticSelectionState : Subscriber
{
    [Authored]
    private SceneEvent onSelected = new();

    [Authored]
    private SceneEvent onDeselected = new();

    private CosmeticMultiSelectionData? multiSelectionData;
    private ulong cachedVersion;

    protected override void dataChanged()
    {
        (multiSelectionData, cachedVersion) = (Data!.TryGetOne<CosmeticMultiSelectionData>(), 0);

        if (multiSelectionData is null)
        {
            onDeselected.Invoke();
        }
    }

    protected override void update()
    {
        if (multiSelectionData is not null && multiSelectionData.Version != cachedVersion)
        {
            cachedVersion = multiSelectionData.Version;
            (multiSelectionData.IsSelected ? onSelected : onDeselected).Invoke();
        }
    }
}
