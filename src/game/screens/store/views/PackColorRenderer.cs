namespace vantrel.store.views;

/// <summary>Takes the signs of colours off packs, which have cards of all colours. Stands behind the <see cref="ProductColorRenderer"/> on its object.</summary>
public sealed class PackColorRenderer : VersionedSubscriber<ProductData>
{
    protected override void dirtyUpdate()
    {
        if (Model!.ProductType == ProductTypes.Packs)
        {
            this.GetComponentOrThrow<ProductColorRenderer>().Reset();
        }
    }
}
