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
    private (ArchetypeID ID, bool IsDefault)? shown;

    protected override void start() => Finder.TryFind(out cosmeticController);

    protected override void modelChanged()
    {
        if (cosmeticController.Exists() && cosmeticController.SelectedType != cosmeticSelectionType)
        {
            return;
        }

        // A deck can leave to the account what it could as well choose itself.
        var now = (Model!.ArchetypeID, IsDefault: cosmeticController.Exists() && cosmeticController.IsSelectingDefault(cosmeticSelectionType));

        if (now != shown)
        {
            shown = now;
            instantiateCosmeticPreviewItems.UpdateDisplayedCosmetics(Model, now.IsDefault);
        }
    }
}
