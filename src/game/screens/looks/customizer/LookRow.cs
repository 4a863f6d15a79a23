using vrk.core.archetypes;
using vrk.core.data;

namespace vantrel.looks.customizer;

/// <summary>A row of the player's table. A press has it stand there, and one on a board among several also takes it in or out.</summary>
public sealed class LookRow : Subscriber
{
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

    public void Choose()
    {
        list.Data?.TryGetOne<SelectedData>()?.Selected = Data;

        if (controller.Exists())
        {
            controller.Event_HandleCosmeticMultiSelection();
        }
    }

    protected override void start()
    {
        list = SubscriptionProvider.GetParentProvider(this);
        Finder.TryFind(out controller);
    }

    protected override void dataChanged()
    {
        var isOpen = !Data!.Has<ArchetypeComponent>();
        shown = 0;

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
    }
}
