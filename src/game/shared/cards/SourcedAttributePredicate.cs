using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.cards;

/// <summary>A condition on the attributes of one entity of a match.</summary>
public sealed class SourcedAttributePredicate
{
    [JsonName("source")]
    public EntityID? Source { get; set; }

    [JsonName("predicate")]
    public AttributePredicate? Predicate { get; set; }

    public override string ToString() => $"SourcedAttributePredicate: {Source} : {Predicate}";
}
