/*
 * Turns each price into text such as "12#500", the number of the currency's attribute before the
 * amount, and back; the base class is given the comma for the list.
 */
using System.Globalization;
using vrk.core.attributes;

namespace vantrel.cards.archetypes.columns;

/// <summary>Stores a price in each currency: the key of the currency's attribute and the amount.</summary>
internal sealed class PriceColumn(AttributeDefinition<Attribute<int?>[]> definition) : WholeListColumn<Attribute<int?>>(definition, ',')
{
    private const char separator = '#';

    protected override string writeItem(Attribute<int?> item) =>
        string.Create(CultureInfo.InvariantCulture, $"{item.Name}{separator}{item.Value}");

    /// <summary>
    /// The number must lead to a definition of an int? attribute, whose factory makes the price;
    /// text without a separator gives null.
    /// </summary>
    protected override Attribute<int?> readItem(string text) =>
        text.Split(separator) is [var key, var amount, ..]
        && AttributeDefinitions.Definitions[int.Parse(key, CultureInfo.InvariantCulture)] is AttributeDefinition<int?> currency
            ? currency.Factory(int.Parse(amount, CultureInfo.InvariantCulture))
            : null!;
}
