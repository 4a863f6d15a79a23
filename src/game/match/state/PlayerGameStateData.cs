using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.match.state;

/// <summary>What a player still has to do in a fight.</summary>
public sealed class PlayerGameStateData(ReadOnlyAttributes attributes) : DataComponent, IVersionedModel
{
    /// <summary>How much damage is still to be shared out among those who block. Null while nobody asks for that.</summary>
    public int? AttackAmount => attackAmount.Value;

    public ulong Version => attackAmount.Version;

    private Attribute<int?> attackAmount => attributes.GetAttribute(VantrelAttributes.CurrentAttackerAmount);

    public override DataComponent Clone() => new PlayerGameStateData(attributes);
}
