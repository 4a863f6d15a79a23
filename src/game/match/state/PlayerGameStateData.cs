using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.match.state;

/// <summary>What a player can do in a fight.</summary>
public sealed class PlayerGameStateData(ReadOnlyAttributes attributes) : DataComponent, IVersionedModel
{
    public bool CanAttack => canAttack.Value == true;

    public bool CanDefend => canDefend.Value == true;

    /// <summary>How much damage is still to be shared out among those who block. Null while nobody asks for that.</summary>
    public int? AttackAmount => attackAmount.Value;

    public ulong Version => canAttack.Version + canDefend.Version + attackAmount.Version;

    private Attribute<bool?> canAttack => attributes.GetAttribute(VantrelAttributes.PlayerCanAttack);

    private Attribute<bool?> canDefend => attributes.GetAttribute(VantrelAttributes.PlayerCanDefend);

    private Attribute<int?> attackAmount => attributes.GetAttribute(VantrelAttributes.CurrentAttackerAmount);

    public override DataComponent Clone() => new PlayerGameStateData(attributes);
}
