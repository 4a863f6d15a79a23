using vantrel.store.validators;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.engine.animation;

namespace vantrel.store.views;

/// <summary>Shows something on a product of which the player needs no more. The first time it appears in a way of its own.</summary>
public sealed class ShowOnArchetypeOwned : Subscriber<ArchetypeComponent>
{
    [Authored]
    private SceneObject? target;

    /// <summary>The trigger of the target's animator for what players have never seen as theirs.</summary>
    [Authored]
    private string newArchetypeAnimParam = "";

    [Authored]
    private string seenArchetypeAnimParam = "";

    /// <summary>Whether a variant goes by what it is a variant of.</summary>
    [Authored]
    private bool useParentID;

    private Collection? collection;
    private ProductProvider productProvider = null!;
    private (ulong Collection, ulong Products) cachedVersions;
    private ArchetypeID? archID;

    protected override void start()
    {
        collection = Finder.FindOrThrow<Collection>();
        productProvider = Finder.FindOrThrow<ProductProvider>();
    }

    protected override void onEnable()
    {
        if (Model is not null && collection.Exists())
        {
            evaluate();
        }
    }

    protected override void modelChanged()
    {
        archID = null;
        evaluate();
    }

    protected override void update()
    {
        if (Model is not null && (collection!.Version, productProvider.Version) != cachedVersions)
        {
            evaluate();
        }
    }

    private void evaluate()
    {
        cachedVersions = (collection!.Version, productProvider.Version);
        archID ??= ArchetypeOwnership.IDOf(Model!, useParentID);

        if (!target.Exists())
        {
            return;
        }

        var isValid = ArchetypeOwnership.IsOwned(archID, productProvider, collection) == true;

        if (target.ActiveSelf != isValid)
        {
            target.SetActive(isValid);
        }

        if (isValid && target.TryGetComponent<Animator>(out var animator))
        {
            animator.SetTrigger(SeenProducts.See(Model!.ArchetypeID) ? newArchetypeAnimParam : seenArchetypeAnimParam);
        }
    }
}
