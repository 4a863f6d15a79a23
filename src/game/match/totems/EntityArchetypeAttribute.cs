using vantrel.cards.archetypes;
using vrk.core.match;
using vrk.core.archetypes;

namespace vantrel.match.totems;

/// <summary>Has the <see cref="ArchetypeObject"/> on its object say what one attribute of something in a match names.</summary>
public sealed class EntityArchetypeAttribute : EventsForEntityAttributeChanged<ArchetypeID>
{
    protected override void attributeChanged(ArchetypeID? value) => this.GetComponentOrThrow<ArchetypeObject>().ID = value;
}
