using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.ui;

namespace vantrel.store.validators;

/// <summary>Lets a button be used until the player has as many of the product as they can buy.</summary>
public sealed class ArchetypeUnownedValidator : Subscriber<ArchetypeComponent>, ISelectableValidator
{
    /// <summary>Whether a variant goes by what it is a variant of.</summary>
    [Authored]
    private bool useParentID;

    private Collection collection = null!;
    private ProductProvider productProvider = null!;
    private (ulong Collection, ulong Products) cachedVersion;
    private ArchetypeID? archID;

    public bool Validate { get; private set; }

    public bool enabled => Enabled;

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
        Validate = ArchetypeOwnership.IsOwned(archID, productProvider, collection) == false;
    }
}
