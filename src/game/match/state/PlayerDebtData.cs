/*
 * Reads a player's debt straight from the attributes at each call and keeps no copy, so value and
 * version always belong together.
 */
using System.Globalization;
using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.match.state;

/// <summary>What a player still has to pay.</summary>
public sealed class PlayerDebtData(ReadOnlyAttributes attributes) : DataComponent, IVersionedModel
{
    public int CurrentDebt => debt.Value ?? 0;

    public ulong Version => debt.Version;

    private Attribute<int?> debt => attributes.GetAttribute(VantrelAttributes.PlayerDebt);

    public override DataComponent Clone() => new PlayerDebtData(attributes);

    /// <summary>
    /// Shows -1 for a debt that isn't set, which CurrentDebt would give as 0.
    /// </summary>
    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{base.ToString()} Current Debt:{debt.Value ?? -1}");
}
