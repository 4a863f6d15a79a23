using vrk.core.ui;

namespace vantrel.store.validators;

/// <summary>Lets a button be used if the product can be bought for anything.</summary>
public sealed class ProductHasPriceValidator : Subscriber<ProductData>, ISelectableValidator
{
    public bool Validate => Model?.HasAnyPrice == true;

    public bool enabled => Enabled;
}
