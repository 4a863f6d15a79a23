using vrk.core.ui;

namespace vantrel.store.validators;

/// <summary>Refuses as long as the player can't pay.</summary>
public interface IPriceValidator : ISelectableValidator
{
    Shortfall Shortfall { get; }
}
