/*
 * Walks the authored pairs and switches each Renderer on if the model's ProductType equals that of
 * its pair, and off otherwise.
 */
namespace vantrel.store.views;

/// <summary>Shows what belongs to one kind of product only.</summary>
public sealed class SetActiveFromProductType : VersionedSubscriber<ProductData>
{
    [Authored]
    private ProductTypeToRenderer[] productTypesToRenderers = [];

    protected override void dirtyUpdate()
    {
        foreach (var pair in productTypesToRenderers)
        {
            // Pairs apply in order: where two name the same Renderer, the last one decides.
            pair.Renderer.SetActive(Model!.ProductType == pair.ProductType);
        }
    }

    public sealed class ProductTypeToRenderer
    {
        [Authored]
        public ProductTypes ProductType { get; private set; }

        [Authored]
        public SceneObject Renderer { get; private set; } = null!;
    }
}
