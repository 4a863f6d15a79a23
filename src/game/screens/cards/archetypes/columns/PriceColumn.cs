using System.Globalization;
using vrk.core.attributes;

namespace vantrel.cards.archetypes.columns;

/// <summary>Stores a price in each currency: the key of the currency's attribute and the amount.</summary>
internal sealed class PriceColumn(AttributeDefinition<Attribute<int?>[]> definition) : WholeListColumn<Attribute<int?>>(definition, ',')
{
    private const char separator = '#';

    protected override string writeItem(Attribute<int?> item) =>
        string.Create(CultureInfo.InvariantCulture, $"{item.Name}{separator}{item.Value}");

    /// <summary>The amount may be missing, as it was in what the server sent.</summary>
    protected override Attribute<int?> readItem(string text) =>
        text.Split(separator) is [var key, var amount, ..]
        && int.TryParse(key, CultureInfo.InvariantCulture, out var number)
        && AttributeDefinitions.Definitions[number] is AttributeDefinition<int?> currency
            ? currency.Factory(int.TryParse(amount, CultureInfo.InvariantCulture, out var value) ? value : null)
            : null!;
}
