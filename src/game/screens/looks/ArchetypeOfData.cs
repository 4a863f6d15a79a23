using vantrel.cards.archetypes;
using vrk.core.archetypes;

namespace vantrel.looks;

/// <summary>Has the <see cref="ArchetypeObject"/> on its object stand for whatever its data is.</summary>
public sealed class ArchetypeOfData : Subscriber<ArchetypeComponent>
{
    protected override void modelChanged() => this.GetComponentOrThrow<ArchetypeObject>().ID = Model!.ArchetypeID;
}
