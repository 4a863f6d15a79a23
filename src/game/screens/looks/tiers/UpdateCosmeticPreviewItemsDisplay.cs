using vantrel.looks.customizer;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.looks.tiers;

/// <summary>Has the tiers of what is selected shown.</summary>
public sealed class UpdateCosmeticPreviewItemsDisplay : Subscriber<ArchetypeComponent>
{
    /// <summary>Only while the player looks at this kind.</summary>
    [Authored]
    private PlaymatCustomizerController.SelectionType cosmeticSelectionType = PlaymatCustomizerController.SelectionType.Uninitialized;

    [Authored]
    private InstantiateCosmeticPreviewItems instantiateCosmeticPreviewItems = null!;

    private Collection collection = null!;
    private PlaymatCustomizerController? cosmeticController;
    private (ArchetypeID ID, bool IsDefault, bool IsOwned)? shown;
    private ulong seenCollection;

    protected override void start()
    {
        if (Finder.TryFind(out cosmeticController))
        {
            collection = Collection.Find();
        }
    }

    /// <summary>At their table players may buy what they look at.</summary>
    protected override void update()
    {
        if (cosmeticController.Exists() && seenCollection != collection.Version && Model is not null)
        {
            modelChanged();
        }
    }

    protected override void modelChanged()
    {
        if (cosmeticController.Exists() && cosmeticController.SelectedType != cosmeticSelectionType)
        {
            return;
        }

        var (isDefault, isOwned) = (false, false);

        if (cosmeticController.Exists())
        {
            // A deck can leave to the account what it could as well choose itself.
            isDefault = cosmeticController.IsSelectingDefault(cosmeticSelectionType);
            isOwned = collection.GetTotalCount(Model!.ArchetypeID) > 0;
            seenCollection = collection.Version;
        }

        var now = (Model!.ArchetypeID, isDefault, isOwned);

        if (now != shown)
        {
            shown = now;
            instantiateCosmeticPreviewItems.UpdateDisplayedCosmetics(Model, isDefault);
        }
    }
}
