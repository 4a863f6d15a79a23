using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.ui;

namespace vantrel.store.validators;

/// <summary>Lets a button be used until the player has as many of the product as they can buy.</summary>
public sealed class ArchetypeUnownedValidator : Subscriber<ArchetypeComponent>, ISelectableValidatorWithTooltip
{
    /// <summary>Whether a variant goes by what it is a variant of.</summary>
    [Authored]
    private bool useParentID;

    private Collection collection = null!;
    private ProductProvider productProvider = null!;
    private (ulong Collection, ulong Products) cachedVersion;
    private ArchetypeID? archID;

    /// <summary>Null once it is no product any more: an offer can end while the player looks at it.</summary>
    private bool? isOwned = true;

    public bool Validate => isOwned == false;

    public bool enabled => Enabled;

    public LocalizableText? DisabledTooltip => isOwned is null ? new("store.notforsale") : null;

    protected override void start()
    {
        collection = Finder.FindOrThrow<Collection>();
        productProvider = Finder.FindOrThrow<ProductProvider>();
    }

    protected override void modelChanged()
    {
        archID = null;
        evaluate();
    }

    protected override void update()
    {
        if (Model is not null && (collection.Version, productProvider.Version) != cachedVersion)
        {
            evaluate();
        }
    }

    private void evaluate()
    {
        cachedVersion = (collection.Version, productProvider.Version);
        archID ??= ArchetypeOwnership.IDOf(Model!, useParentID);
        isOwned = ArchetypeOwnership.IsOwned(archID, productProvider, collection);
    }
}
