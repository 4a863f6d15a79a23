/*
 * Keeps an ArchetypeID as text, so what its ToString writes has to be something that Guid.Parse
 * reads.
 */
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.sqlite;

namespace vantrel.benchmarks.database;

internal sealed class IDColumn(AttributeDefinition<ArchetypeID> definition) : TableColumn<ArchetypeID>(definition, "TEXT")
{
    protected override string write(ArchetypeID value) => value.ToString();

    protected override ArchetypeID read(ReadOnlySpan<char> text) => new(Guid.Parse(text));
}
