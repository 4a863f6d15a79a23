using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.cards.data;

/// <summary>Whether a unit has gone where nobody can reach it, and for how many turns.</summary>
public sealed class ShiftData(ReadOnlyAttributes attributes) : VersionedDataComponent
{
    /// <summary>What servers call it, among the keywords of a card and among the statuses of a unit.</summary>
    public const string Name = "KeywordI";

    public bool IsShifted => statuses.Value?.Contains(Name) == true;

    public int ShiftCount => counters.Value ?? 0;

    public override ulong Version => statuses.Version + counters.Version;

    private Attribute<string[]> statuses => attributes.GetAttribute(VantrelAttributes.StatusList);

    private Attribute<int?> counters => attributes.GetAttribute(VantrelAttributes.KeywordICounters);

    public override DataComponent Clone() => new ShiftData(attributes);

    public override string ToString() => GetType().Name;
}
