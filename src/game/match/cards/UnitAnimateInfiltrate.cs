using vantrel.cards.data;

namespace vantrel.match.cards;

/// <summary>Shows that a unit's Infiltrate is still to come.</summary>
public sealed class UnitAnimateInfiltrate() : AnimateUnitFlag<InfiltrateData>("HasInfiltrate")
{
    protected override bool applies(InfiltrateData model) => model.HasInfiltrate;
}
