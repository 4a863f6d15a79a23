using vrk.core.attributes;

namespace vantrel.cards.archetypes.columns;

/// <summary>Stores each item as JSON, with semicolons between them.</summary>
internal sealed class JsonListColumn<T>(AttributeDefinition<T[]> definition) : WholeListColumn<T>(definition, ';')
    where T : class
{
    /// <summary>Within JSON a semicolon can only be a part of a text, and there it can be written like this.</summary>
    protected override string writeItem(T item) => JSON.ToJSON(item).Replace(";", @"\u003b");

    protected override T readItem(string text) => JSON.Deserialize<T>(text)!;
}
