/*
 * Switches its own object on or off by the model's ProductType, looked up in two authored lists,
 * with a default for kinds in neither.
 */
namespace vantrel.store.views;

/// <summary>An ornament that only some kinds of products have.</summary>
public sealed class ShopProductAccentRenderer : VersionedSubscriber<ProductData>
{
    /// <summary>For kinds that neither list has.</summary>
    [Authored]
    private bool enabledByDefault;

    [Authored]
    private ProductTypes[] enableForTypes = [];

    [Authored]
    private ProductTypes[] disableForTypes = [];

    protected override void dirtyUpdate()
    {
        // A product without a type counts as being in neither list, so enabledByDefault decides.
        var (isEnabled, isDisabled) = Model!.ProductType is { } type ? (enableForTypes.Contains(type), disableForTypes.Contains(type)) : (false, false);

        if (isEnabled && isDisabled)
        {
            Log.Warning($"Accent is set to enable and disable for product type {Model.ProductType}; disable takes precendence.", this);
        }

        // A kind in both lists ends up off.
        this.SetActive(!isDisabled && (isEnabled || enabledByDefault));
    }
}
