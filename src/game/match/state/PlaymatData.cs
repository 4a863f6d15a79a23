using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.match.state;

/// <summary>How far a turn is.</summary>
public sealed class PlaymatData(ReadOnlyAttributes attributes) : DataComponent, IVersionedModel
{
    public Phases? Phase => phase.Value;

    /// <summary>Whether it is the first or the second time that the player may play cards in this turn.</summary>
    public int MainPhaseNumber => mainPhaseNumber.Value ?? 2;

    public string? SpecialGameDescription => attributes.GetAttribute(VantrelAttributes.SpecialGameDescription).Value;

    public ulong Version => phase.Version + mainPhaseNumber.Version;

    private Attribute<Phases?> phase => attributes.GetAttribute(VantrelAttributes.Phase);

    private Attribute<int?> mainPhaseNumber => attributes.GetAttribute(VantrelAttributes.MainPhaseNumber);

    public override DataComponent Clone() => new PlaymatData(attributes);

    public override string ToString() =>
        $"PlaymatData: [Phase: {Phase}, MainPhaseNumber: {MainPhaseNumber}, SpecialGameDescription: {SpecialGameDescription}]";
}
