using vantrel.looks.customizer;
using vrk.core.archetypes;

namespace vantrel.looks.tiers;

/// <summary>Has the tiers of what is selected shown.</summary>
public sealed class UpdateCosmeticPreviewItemsDisplay : Subscriber<ArchetypeComponent>
{
    /// <summary>Only while the player looks at this kind.</summary>
    [Authored]
    private PlaymatCustomizerController.SelectionType cosmeticSelectionType = PlaymatCustomizerController.SelectionType.Uninitialized;

    [Authored]
    private InstantiateCosmeticPreviewItems instantiateCosmeticPreviewItems = null!;

    private PlaymatCustomizerController? cosmeticController;
    private ArchetypeID? cachedID;

    protected override void start() => Finder.TryFind(out cosmeticController);

    protected override void modelChanged()
    {
        if (Model!.ArchetypeID == cachedID || (cosmeticController.Exists() && cosmeticController.SelectedType != cosmeticSelectionType))
        {
            return;
        }

        cachedID = Model.ArchetypeID;
        instantiateCosmeticPreviewItems.UpdateDisplayedCosmetics(
            Model, cosmeticController.Exists() && cosmeticController.IsSelectingDefault(cosmeticSelectionType));
    }
}
