using vantrel.cards.archetypes;
using vrk.core.attributes;
using vrk.core.data.composition;

/// <summary>Whether players are kept from seeing something.</summary>
public sealed class HiddenData(ReadOnlyAttributes attributes) : DataComponent
{
    public bool IsHidden => attributes.GetAttribute(VantrelAttributes.Hidden).Value == true;
}
