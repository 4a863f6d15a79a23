using System.Globalization;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vrk.core.sqlite.archetypes;

/// <summary>A prepared command whose rows are whole archetypes.</summary>
public sealed class ArchetypeSQLiteCommand(SQLiteConnection conn, string commandText, IArchetypeFactory factory)
    : SQLiteStatement(conn, commandText, nameof(ArchetypeSQLiteCommand))
{
    private readonly List<BaseAttribute?> attributes = [];
    private TableColumn[] columns = [];

    /// <summary>Says what the row's columns hold, from the second one on. The first is the identifier.</summary>
    public void SetParameterMapping(IEnumerable<TableColumn> mapping) => columns = [.. mapping];

    /// <summary>Appends an archetype for each row.</summary>
    public SQLite3.Result ExecuteQuery(ICollection<ArchetypeComponent> resultList)
    {
        ArgumentNullException.ThrowIfNull(resultList);
        var result = SQLite3.Result.OK;

        try
        {
            while (SingleStep(out result))
            {
                resultList.Add(readArchetype());
            }
        }
        finally
        {
            Reset(ref result);
        }

        return result;
    }

    /// <summary>Gives the last row's archetype, or null if there is no row.</summary>
    public SQLite3.Result ExecuteSingleQuery(out ArchetypeComponent? archetype)
    {
        var found = new List<ArchetypeComponent>(1);
        var result = ExecuteQuery(found);
        archetype = found.LastOrDefault();
        return result;
    }

    private ArchetypeComponent readArchetype()
    {
        var id = new ArchetypeID(Guid.Parse(charactersAt(0)));
        attributes.Clear();

        for (var i = 0; i < columns.Length; i++)
        {
            var text = charactersAt(i + 1);

            if (!text.IsEmpty)
            {
                attributes.Add(readAttribute(columns[i], text));
            }
        }

        return factory.Create(id, MutableAttributes.Adopt(attributes));
    }

    /// <summary>Gives null for a number that is none. Any other text that makes no sense ends the query.</summary>
    private static BaseAttribute? readAttribute(TableColumn column, ReadOnlySpan<char> text)
    {
        try
        {
            return column.SQLToValue(text);
        }
        catch (Exception failure) when (column.SQLType != "TEXT" && failure is FormatException or OverflowException)
        {
            Log.Error(string.Create(
                CultureInfo.InvariantCulture, $"Couldn't convert {text} to {column.SQLType} for param {column.AttributeEnum}"));
            Log.Exception(failure);
            return null;
        }
    }
}
