using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.data;

/// <summary>Whether players are kept from seeing something.</summary>
public sealed class HiddenData(ReadOnlyAttributes attributes) : DataComponent
{
    public bool IsHidden => attributes.GetAttribute(VantrelAttributes.Hidden).Value == true;
}
