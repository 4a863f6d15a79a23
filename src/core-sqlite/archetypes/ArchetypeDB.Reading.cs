/*
 * Reads archetypes and their identifiers from the database. Queries for the whole table or a
 * single identifier use the shared commands that initialize prepares, so they hold atWork while
 * they run. Filtered queries build a command for the one call, pass their whole list of values as
 * one JSON parameter and dispose the command afterwards. Both kinds hand their result to succeeds,
 * and ArchetypeSQLiteCommand turns rows into archetypes. The methods that return an IEnumerable
 * are lazy: the query runs when the caller starts to enumerate, and runs again with each new
 * enumeration.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.errors;

namespace vrk.core.sqlite.archetypes;

public sealed partial class ArchetypeDB
{
    /// <summary>Any number of values in one parameter, which <see cref="toParameter{T}"/> makes.</summary>
    private const string givenValues = "(SELECT value FROM json_each(?))";

    /// <summary>How many times more memory archetypes take than their rows in the file.</summary>
    private const int growth = 12;

    public IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> GetAllArchetypes(int capacity) => GetAllArchetypes(capacity, out _);

    public IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> GetAllArchetypes(int capacity, out ErrorInfo error)
    {
        try
        {
            using var work = atWork.EnterScope();
            // For a file of 1,000,000 bytes this asks for 12,000,000 bytes without a collection.
            // It ends before the lock is released, because using declarations are disposed in
            // reverse order.
            using var pause = new CollectionPause(growth * fileSize());
            var found = new List<ArchetypeComponent>(capacity);
            var result = opened(selectAllArchetypesCommand).ExecuteQuery(found);
            error = DefaultArchetypeErrorHandler.GetErrorInfo(result);

            // Rows that were read before a failure are dropped: the caller gets an empty
            // dictionary, and the error says why.
            if (succeeds(result, "ArchetypeDB.GetAllArchetypes"))
            {
                return found.ToDictionary(static archetype => archetype.ArchetypeID);
            }
        }
        catch (Exception failure)
        {
            // A database that is not open ends here too, since opened throws inside the try.
            Log.Exception(failure);
            error = new ErrorInfo { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = failure };
        }

        return new Dictionary<ArchetypeID, ArchetypeComponent>();
    }

    public bool DoesArchetypeIDExist(ArchetypeID archID)
    {
        using var work = atWork.EnterScope();
        // Outside any try, so the exception for a database that is not open reaches the caller.
        opened(archetypeExistsCommand).AddArgument(archID.ToString());
        succeeds(archetypeExistsCommand.ExecuteQuery(out int count), "ArchetypeDB.DoesArchetypeIDExist");
        return count > 0;
    }

    public bool TryGetArchetype(ArchetypeID archID, [NotNullWhen(true)] out ArchetypeComponent? arch)
    {
        using var work = atWork.EnterScope();
        opened(selectArchetypeCommand).AddArgument(archID.ToString());
        // A query that finds no row still succeeds, so the archetype itself has to be tested as
        // well.
        return succeeds(selectArchetypeCommand.ExecuteSingleQuery(out arch), "ArchetypeDB.TryGetArchetype") && arch is not null;
    }

    public IEnumerable<ArchetypeID> GetAllArchetypeIDs(ICollection<ArchetypeID>? exceptTheseKeys)
    {
        var found = new List<string>();

        if (exceptTheseKeys is null or { Count: 0 })
        {
            // Released before the first identifier is handed out, so the caller's loop never runs
            // under the lock.
            lock (atWork)
            {
                readIDs(opened(selectAllArchetypeIDsCommand), found);
            }
        }
        else
        {
            using var select = GetCommand($"SELECT id FROM {archetypeTable.TableName} WHERE id NOT IN {givenValues}");
            select.AddArgument(toParameter(exceptTheseKeys));
            readIDs(select, found);
        }

        foreach (var id in found)
        {
            yield return new ArchetypeID(id);
        }
    }

    public IEnumerable<ArchetypeComponent> GetArchetypesForIDs(ICollection<ArchetypeID>? archetypeIds) =>
        find($"id IN {givenValues}", toParameter(archetypeIds), "ArchetypeDB.GetArchetypesForIDs");

    /// <summary>
    /// The writer leaves a column null when ValueToString gives null, so an attribute without a
    /// storable value counts as absent here.
    /// </summary>
    public IEnumerable<ArchetypeComponent> GetArchetypesWithAttributes(AttributeDefinition attrName) =>
        find($"{columnOf(attrName)} IS NOT NULL", null, "ArchetypeDB.GetArchetypesWithAttributes");

    public IEnumerable<ArchetypeComponent> GetArchetypesWithMatchingAttribute(AttributeDefinition attrName, string?[]? values) =>
        find($"{columnOf(attrName)} IN {givenValues}", toParameter(values), "ArchetypeDB.GetArchetypesWithMatchingAttribute");

    public IEnumerable<ArchetypeComponent> GetArchetypesWithMatchingAttribute<T>(AttributeDefinition<T> attrName, T[]? values) =>
        GetArchetypesWithMatchingAttribute(attrName, toTexts(attrName, values));

    /// <summary>
    /// Archetypes without the attribute are left out too: in SQL, NULL NOT IN a list that is not
    /// empty is NULL, not true, and toParameter puts at least one value in the list.
    /// </summary>
    public IEnumerable<ArchetypeComponent> GetArchetypesWithoutMatchingAttribute(AttributeDefinition attrName, string?[]? values) =>
        find($"{columnOf(attrName)} NOT IN {givenValues}", toParameter(values), "ArchetypeDB.GetArchetypesWithoutMatchingAttribute");

    public IEnumerable<ArchetypeComponent> GetArchetypesWithoutMatchingAttribute<T>(AttributeDefinition<T> attrName, T[]? values) =>
        GetArchetypesWithoutMatchingAttribute(attrName, toTexts(attrName, values));

    /// <summary>
    /// Zero if there is no configuration or no file, and then CollectionPause does nothing.
    /// </summary>
    private long fileSize() => Config is { } config && new FileInfo(config.DbPath) is { Exists: true } file ? file.Length : 0;

    /// <summary>
    /// The quotes make SQLite take a numeric key as a column name and not as a number.
    /// ArchetypeWriter builds its column names in the same way, and the two must agree.
    /// </summary>
    private static string columnOf(AttributeDefinition definition) => $"\"{StringUtil.IntToString(definition.Key)}\"";

    /// <summary>Without values there is one empty text, and what is missing counts as one.</summary>
    private static string toParameter<T>(ICollection<T>? values) =>
        JsonSerializer.Serialize(values is null or { Count: 0 } ? [""] : values.Select(static value => value?.ToString() ?? ""));

    /// <summary>The values as the attribute's column stores them.</summary>
    private string?[]? toTexts<T>(AttributeDefinition<T> definition, T[]? values) =>
        values is null || archetypeTable.getTableColumnForAttributeKey(definition.Key) is not { } column
            ? null
            : Array.ConvertAll(values, value => column.ValueToString(definition.Factory(value)));

    private void readIDs(SimpleSQLiteCommand select, List<string> found)
    {
        if (!succeeds(select.ExecuteQuery(found), "ArchetypeDB.GetAllArchetypeIDs"))
        {
            // Identifiers read before the failure go, so the caller sees none instead of an
            // incomplete list.
            found.Clear();
        }
    }

    /// <summary>Reads the archetypes that fulfil a condition, which has one parameter or none.</summary>
    private IEnumerable<ArchetypeComponent> find(string condition, string? parameter, string prefix)
    {
        var found = new List<ArchetypeComponent>();

        // All rows are read and the command is disposed before the first archetype is yielded, so
        // a caller that stops early or runs other queries in its loop leaves no statement open.
        using (var select = archetypeTable.GetSelectCommand(conn, factory, "WHERE " + condition))
        {
            if (parameter is not null)
            {
                select.AddArgument(parameter);
            }

            if (!succeeds(select.ExecuteQuery(found), prefix))
            {
                yield break;
            }
        }

        foreach (var archetype in found)
        {
            yield return archetype;
        }
    }
}
