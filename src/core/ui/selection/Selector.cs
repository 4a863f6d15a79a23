using vrk.core.data;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vrk.core.ui.selection;

/// <summary>Lets the player select a row of a list.</summary>
public class Selector : Subscriber
{
    /// <summary>Whether a row selects itself when its data comes and nothing is selected.</summary>
    [Authored]
    private bool selectIfNoneSelected;

    private SubscriptionProvider? parentProvider;

    private SelectedData? selection => parentProvider.Exists() ? parentProvider.Data?.TryGetOne<SelectedData>() : null;

    /// <summary>For a press on the row.</summary>
    public void Select()
    {
        selection?.Selected = Data;
        StartTask(EventSystem.Current.GoOnFromChoice());
    }

    protected override void start()
    {
        parentProvider = SubscriptionProvider.GetParentProvider(this);
    }

    protected override void dataChanged()
    {
        if (selectIfNoneSelected && selection is { Selected: null } none)
        {
            none.Selected = Data;
        }
    }
}

/// <summary>Lets scene events clear the selection of a list.</summary>
public class DoClearSelection : Component
{
    [Authored]
    private SubscriptionProvider provider = null!;

    public void ClearSelection() => provider.Data!.GetOne<SelectedData>().Selected = null;
}

/// <summary>Sees to it that a provider's data can tell what is selected, for the rows below it.</summary>
public sealed class AddSelectedDataOnStart : Component
{
    [Authored]
    private SubscriptionProvider? provider;

    protected override void OnStarted()
    {
        if (!provider.Exists())
        {
            return;
        }

        if (provider.Data is not { } data)
        {
            provider.Data = new DataComposition(new SelectedData());
        }
        else if (data.TryGetOne<SelectedData>() is null)
        {
            data.Add(new SelectedData());
        }
    }
}

/// <summary>Lets the control on its object be used, and selects it, as its data says.</summary>
public sealed class UpdateSelectableFromData : VersionedSubscriber<SelectableData>
{
    protected override void dirtyUpdate()
    {
        var selectable = this.GetComponentOrThrow<Selectable>();
        selectable.Interactable = Model!.Interactable;

        if (Model.AutoSelect)
        {
            EventSystem.Current.SelectIfAllowed(selectable);
        }
    }
}
