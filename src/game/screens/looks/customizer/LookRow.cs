using vrk.core.archetypes;
using vrk.core.data;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.looks.customizer;

/// <summary>
/// A row of the player's table. A press has it stand there, and one on a board among several also takes it in or out. Keys begin at what is in
/// use as the row comes: as long as nothing else was looked at, there is nothing to take.
/// </summary>
public sealed class LookRow : Subscriber
{
    /// <summary>How many frames the list has to get ready.</summary>
    private const int patience = 10;

    /// <summary>Shows what is used, as far as that is saved.</summary>
    [Authored]
    private SceneObject used = null!;

    /// <summary>Stands in the place of what a deck leaves to the account.</summary>
    [Authored]
    private SceneObject? open;

    [Authored]
    private SceneObject? picture;

    private PlaymatCustomizerController? controller;
    private SubscriptionProvider list = null!;
    private ulong shown;
    private int since;

    public void Choose()
    {
        list.Data?.TryGetOne<SelectedData>()?.Selected = Data;

        if (controller.Exists())
        {
            controller.Event_HandleCosmeticMultiSelection();
        }
    }

    protected override void onEnable() => since = Time.Frame;

    protected override void start()
    {
        list = SubscriptionProvider.GetParentProvider(this);
        Finder.TryFind(out controller);
    }

    protected override void dataChanged()
    {
        var isOpen = !Data!.Has<ArchetypeComponent>();
        (shown, since) = (0, Time.Frame);

        if (open.Exists() && picture.Exists())
        {
            open.SetActive(isOpen);
            picture.SetActive(!isOpen);
        }
    }

    protected override void update()
    {
        if (controller.Exists() && controller.Version is var now && now != shown)
        {
            shown = now;
            used.SetActive(controller.MultiSelectStateForSelectedType
                ? Data?.TryGetOne<CosmeticMultiSelectionData>() is { IsSelected: true }
                : controller.IsInUse(Data?.TryGetOne<ArchetypeComponent>()?.ArchetypeID));
        }

        if (used.ActiveSelf && Time.Frame <= since + patience && isOnlyBeginning(EventSystem.Current))
        {
            EventSystem.Current.SelectIfAllowed(Object);
        }
    }

    /// <summary>Whether the selection lies where nobody has gone: it came with the rows, or what it lay on can't be used any more.</summary>
    private bool isOnlyBeginning(EventSystem? events) =>
        events.GetSelected<Selectable>() is var selected && selected.Exists()
        && (!selected.IsInteractable() || (events!.SelectedSince >= since - patience && !selected.Object.TryGetComponent<LookRow>(out _)));
}
