using vantrel.cards.data;

namespace vantrel.match.cards;

/// <summary>Shows that a unit's Renown is still to come.</summary>
public sealed class UnitAnimateRenown() : AnimateUnitFlag<RenownData>("HasRenown")
{
    protected override bool applies(RenownData model) => model.HasRenown;
}
