/*
 * Picks a template for each piece of news and fills the places of the prompt with them.
 * QuilBytesPromptTileProviderInstantiator waits for the news, asks the PrefabProvider on its
 * object for a template, and puts an instance into the place that placeOf chooses.
 * QuilBytesTileInstantiator is such a provider and finds templates by tags.
 */
using System.Collections;
using System.Globalization;
using vantrel.news.tiles;
using vantrel.prefabs;
using vantrel.store;
using vrk.core.binding.instantiation;
using vrk.core.binding.lists;

namespace vantrel.news.views;

/// <summary>Chooses the template of a piece of news, by its layout, its kind and what is sold.</summary>
public sealed class QuilBytesTileInstantiator : PrefabProvider
{
    private PrefabLoader templates = null!;

    public override SubscriptionProvider? GetPrefabForData(DataComposition data)
    {
        var type = data.TryGetOne<QuilByteTypeData>()?.QuilByteType;
        // Missing tags are null and dropped below. A vertical store tile gives "Vertical", "Store"
        // and its product type; a news tile gives only the first two kinds of tag.
        string?[] tags =
        [
            data.TryGetOne<QuilByteTileBaseData>()?.Layout, type,
            type == QuilByteTypeData.Store && data.TryGetOne<ProductData>() is { ProductType: { } product } ? $"{product}" : null,
        ];
        var template = templates.GetPrefab(new PrefabContext(tags.OfType<string>()).WithPlatformContext().WithLocaleOverrideContext().WithGuestContext());
        return template.Exists() ? template.GetComponent<SubscriptionProvider>() : null;
    }

    /// <summary>
    /// GetPrefabForData relies on this having run.
    /// </summary>
    protected override void OnCreated() => templates = this.GetComponentOrThrow<PrefabLoader>();
}

/// <summary>Shows the news of the prompt: the first one on the left, and one or two on the right.</summary>
public sealed class QuilBytesPromptTileProviderInstantiator : Component
{
    [Authored]
    private Transform leftVerticalTileTransform = null!;

    [Authored]
    private Transform rightVerticalTileTransform = null!;

    [Authored]
    private Transform rightTopHorizontalTileTransform = null!;

    [Authored]
    private Transform rightBottomHorizontalTileTransform = null!;

    protected override void OnStarted() => StartTask(show());

    private IEnumerator show()
    {
        var (templates, provider) = (this.GetComponentOrThrow<PrefabProvider>(), Finder.FindOrThrow<QuilBytesProvider>());

        while (!provider.Initialized)
        {
            yield return null;
        }

        // Read only after the wait, and once: news that come later do not fill the places again.
        var news = provider.QuilBytesPromptData;

        for (var i = 0; i < news.Count; i++)
        {
            var (place, template) = (placeOf(i, news.Count), templates.GetPrefabForData(news[i]));

            // A piece without a place or a template is passed over, and the others keep their
            // places.
            if (place.Exists() && template.Exists())
            {
                InstantiateUtil.Instantiate(template, place, zeroTransform: false).Data = news[i].Clone();
            }
        }
    }

    /// <summary>
    /// With two pieces, index 1 takes the whole right side; with three, index 1 goes to the top
    /// right and index 2 to the bottom right. From index 3 on there is no place, so each further
    /// piece logs a warning and is not shown.
    /// </summary>
    private Transform? placeOf(int index, int count)
    {
        switch (index)
        {
            case 0:
                return leftVerticalTileTransform;
            case 1:
                return count == 2 ? rightVerticalTileTransform : rightTopHorizontalTileTransform;
            case 2:
                return rightBottomHorizontalTileTransform;
            default:
                Log.Warning(string.Create(CultureInfo.InvariantCulture, $"Trying to get parent transform for invalid tile index {index}."), this);
                return null;
        }
    }
}
