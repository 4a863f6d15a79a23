/*
 * Switches between two optional objects, one for having packs and one for having none, and fills
 * in the number. The collection's version is part of the sum, so opening or gaining packs renews
 * the display.
 */
using vrk.core.collection;
using vrk.engine.drawing;

namespace vantrel.store.views;

/// <summary>Says on a pack how many of it the player has to open.</summary>
public sealed class OwnedPacksRenderer : VersionedSubscriber<ProductData>
{
    [Authored]
    private SceneObject? some;

    [Authored]
    private SceneObject? none;

    /// <summary>With the number in the place of {0}.</summary>
    [Authored]
    private string key = "store.toopen";

    [Authored]
    private Text? text;

    private Collection collection = null!;

    protected override ulong version => base.version + collection.Version;

    protected override void start() => collection = Collection.Find();

    protected override void dirtyUpdate()
    {
        // Whatever is not a pack counts as 0 and therefore shows none, even if the player owns it.
        var count = Model!.ProductType == ProductTypes.Packs ? collection.GetTotalCount(Model.ArchetypeID) : 0;
        show(some, count > 0);
        show(none, count == 0);

        if (text.Exists() && count > 0)
        {
            text.Value = L.LT(key, count);
        }
    }

    private static void show(SceneObject? what, bool isShown)
    {
        if (what.Exists())
        {
            what.SetActive(isShown);
        }
    }
}
