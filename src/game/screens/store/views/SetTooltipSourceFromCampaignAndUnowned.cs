using vantrel.campaigns;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.ui.tooltips;
using vrk.engine.ui;

namespace vantrel.store.views;

/// <summary>Has a tooltip speak only to players who lack something and are still being introduced to the game.</summary>
public sealed class SetTooltipSourceFromCampaignAndUnowned : Subscriber<ArchetypeComponent>
{
    /// <summary>Whether it speaks while the control can be used, or while it can't.</summary>
    [Authored]
    private bool interactableStatusToShowTooltip;

    [Authored]
    private SelectableStringTooltipSource tooltipSource = null!;

    private Selectable selectable = null!;
    private AdvancedCampaignProvider campaignProvider = null!;
    private Collection collection = null!;
    private ulong cachedVersion;
    private bool cachedInteractable = true;

    protected override void start()
    {
        selectable = this.GetComponentOrThrow<Selectable>();
        campaignProvider = Finder.FindOrThrow<AdvancedCampaignProvider>();
        collection = Collection.Find();
    }

    protected override void modelChanged() => evaluate();

    protected override void update()
    {
        if (Model is not null && (collection.Version != cachedVersion || selectable.Interactable != cachedInteractable))
        {
            evaluate();
        }
    }

    private void evaluate()
    {
        (cachedVersion, cachedInteractable) = (collection.Version, selectable.Interactable);
        tooltipSource.Enabled = cachedInteractable == interactableStatusToShowTooltip
            && !campaignProvider.IntroCampaignComplete && collection.GetTotalCount(Model!.ArchetypeID) == 0;
    }
}
