using vrk.core.archetypes;
using vrk.core.attributes;

namespace vrk.core.sqlite.archetypes;

/// <summary>
/// Writes whole rows. One command serves all archetypes, whichever attributes they have: preparing one for each row would
/// take longer than writing it.
/// </summary>
internal sealed class ArchetypeWriter : IDisposable
{
    private readonly ArchetypeTable table;
    private readonly SimpleSQLiteCommand insert;

    /// <summary>Which of the command's parameters each attribute has. The first one is the identifier.</summary>
    private readonly Dictionary<int, int> parameters = [];

    public ArchetypeWriter(ArchetypeTable table, SQLiteConnection connection)
    {
        this.table = table;

        foreach (var column in table.orderedTableColumns)
        {
            parameters.Add(column.AttributeEnum, parameters.Count + 2);
        }

        var names = string.Concat(parameters.Keys.Select(static key => $", \"{StringUtil.IntToString(key)}\""));
        var values = string.Concat(Enumerable.Repeat(", ?", parameters.Count));
        insert = new SimpleSQLiteCommand(connection, $"INSERT OR REPLACE INTO {table.TableName} (id{names}) VALUES (?{values})");
    }

    /// <summary>Gets an archetype ready to be written.</summary>
    /// <returns>False if one of its values cannot be written, which is logged.</returns>
    public bool Take(ArchetypeID id, IEnumerable<BaseAttribute> attributes)
    {
        try
        {
            insert.ClearArguments();
            insert.BindParameter(1, id.ToString());

            foreach (var attribute in attributes)
            {
                if (table.getTableColumnForAttributeKey(attribute.Name)?.ValueToString(attribute) is { } text)
                {
                    insert.BindParameter(parameters[attribute.Name], text);
                }
            }

            return true;
        }
        catch (Exception failure)
        {
            Log.Error($"Caught error trying to save {id} to SQLite DB. \n{failure}");
            return false;
        }
    }

    /// <summary>Writes it. All that was stored about it before is gone.</summary>
    public SQLite3.Result Write() => insert.ExecuteNonQuery();

    public void Dispose() => insert.Dispose();
}
