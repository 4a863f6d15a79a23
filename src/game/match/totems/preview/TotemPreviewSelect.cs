/*
 * Copies the totem held by the SelectedTotem component of a named context onto the playmat's
 * archetype object, then looks for a store product of the same archetype to fill the thumbnail.
 * SetupTotemPreview does all of it and has to be called again after each new choice.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.context;
using vantrel.decks.select;
using vantrel.store;

namespace vantrel.match.totems.preview;

/// <summary>Shows the totem that somebody has chosen to look at, and what the store says of it.</summary>
public sealed class TotemPreviewSelect : Component
{
    [Authored]
    private ArchetypeObject? playmatArchetypeObject;

    [Authored]
    private SubscriptionProvider? thumbnailProvider;

    [Authored]
    private string contextName = "TotemSelectContext";

    public ArchetypeObject? PlaymatArchetypeObject => playmatArchetypeObject;

    public void SetupTotemPreview()
    {
        if (!playmatArchetypeObject.Exists())
        {
            return;
        }

        playmatArchetypeObject.ID = ContextObjectUtil.GetContextObjectByComponent<SelectedTotem>(contextName)?.Totem;

        // Of several collectibles with this archetype the last one in the list wins. Without a
        // match the thumbnail keeps the data it had.
        if (thumbnailProvider.Exists()
            && Finder.FindOrThrow<ProductProvider>().All.LastOrDefault(
                product => product.ProductType == ProductTypes.Collectibles && product.ArchetypeID == playmatArchetypeObject.ID)?.Composition is { } found)
        {
            thumbnailProvider.Data = found;
        }
    }
}
