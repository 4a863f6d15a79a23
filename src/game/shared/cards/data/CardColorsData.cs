/*
 * Reads the colours from the card's attributes at each access instead of keeping them, so that
 * value and version come from the same current attribute, and hands them to the base class through
 * its update hook.
 */
using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.cards.data;

/// <summary>A card's colours.</summary>
public sealed class CardColorsData : ColorsData
{
    private readonly ReadOnlyAttributes attributes;

    public CardColorsData(ReadOnlyAttributes attributes) => this.attributes = attributes;

    private CardColorsData(CardColorsData other)
        : base(other) => attributes = other.attributes;

    public Colors[] ColorList => colors.Value ?? [];

    public override ulong Version => colors.Version;

    private Attribute<Colors[]> colors => attributes.GetAttribute(VantrelAttributes.ColorList);

    public override DataComponent Clone() => new CardColorsData(this);

    protected override void callBaseUpdateColorsInstead() => colorList.AddRange(ColorList);
}
