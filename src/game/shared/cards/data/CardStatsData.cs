/*
 * Combines the card's strength, health and armor attributes, read anew at each access, with a
 * prowess count that only this object holds. A bonus replaces the value it belongs to, and the
 * modified states follow the same choice. As prowess is no attribute, it has a version counter of
 * its own, which goes into the sum that tells users of a change.
 */
using System.Globalization;
using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.cards.data;

/// <summary>How strong a card is, and what has changed that.</summary>
public sealed class CardStatsData(ReadOnlyAttributes attributes) : DataComponent, IVersionedModel
{
    private ulong prowessVersion;

    /// <summary>The bonus takes the place of the strength itself.</summary>
    public int? Strength => strengthBonus.Value ?? strength.Value;

    /// <summary>
    /// Replaced like the strength: health 4 with a bonus of 6 gives 6, not 10. Null only if neither
    /// has a value.
    /// </summary>
    public int? Health => healthBonus.Value ?? health.Value;

    /// <summary>
    /// The bonus plays no part in this one.
    /// </summary>
    public int? MaxHealth => health.OriginalValue;

    public int? Armor => armor.Value;

    public bool HasStrengthBonus => strengthBonus.Value.HasValue;

    public bool HasHealthBonus => healthBonus.Value.HasValue;

    /// <summary>
    /// Judged by the attribute that supplies the number shown, so that colour and number belong
    /// together.
    /// </summary>
    public AttributeColorer.State StrengthModifiedState => AttributeColorer.GetState(HasStrengthBonus ? strengthBonus : strength);

    public AttributeColorer.State HealthModifiedState => AttributeColorer.GetState(HasHealthBonus ? healthBonus : health);

    public AttributeColorer.State ArmorModifiedState => AttributeColorer.GetState(armor);

    public int ProwessAmount { get; set; }

    public ulong Version =>
        strength.Version + strengthBonus.Version + health.Version + healthBonus.Version + armor.Version + prowessVersion;

    private Attribute<int?> strength => attributes.GetAttribute(VantrelAttributes.Strength);

    private Attribute<int?> strengthBonus => attributes.GetAttribute(VantrelAttributes.StrengthBonus);

    private Attribute<int?> health => attributes.GetAttribute(VantrelAttributes.Health);

    private Attribute<int?> healthBonus => attributes.GetAttribute(VantrelAttributes.HealthBonus);

    private Attribute<int?> armor => attributes.GetAttribute(VantrelAttributes.Armor);

    /// <summary>Raises or lowers the prowess by one, or ends it.</summary>
    public void UpdateProwess(bool increment, bool forceClear)
    {
        // Clearing wins over the direction. Lowering stops at zero: 2 becomes 1, but 0 stays 0.
        ProwessAmount = forceClear ? 0 : Math.Max(ProwessAmount + (increment ? 1 : -1), 0);
        // Rises even when the amount stays the same.
        prowessVersion++;
    }

    /// <summary>The copy has no prowess yet.</summary>
    public override DataComponent Clone() => new CardStatsData(attributes);

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"CardStatsData: Strength: {Strength}, Health: {Health}, MaxHealth: {MaxHealth}, Armor: {Armor}, Prowess: {ProwessAmount}");
}
