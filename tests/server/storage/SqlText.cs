/*
 * Writes a database as lines of SQL and builds one from such lines. Write puts the user version
 * first, then the schema, then the rows, and Read runs the lines in that order. Read goes line by
 * line, so a statement has to fit in one line; inOneLine sees to that for the schema.
 */
using vantrel.server.storage;

namespace vantrel.server.tests.storage;

/// <summary>A server's database as text, a statement to a line, so that anybody can read it. The key by which it knows its tokens isn't in it.</summary>
internal static class SqlText
{
    public static void Write(string database, string text)
    {
        using var data = new Database(database);
        var lines = new List<string> { $"PRAGMA user_version = {data.Read("PRAGMA user_version", static row => row.Number(0))[0]}" };
        // Descending by type puts tables before the indexes that need them.
        var all = data.Read(
            "SELECT type, name, sql FROM sqlite_master WHERE sql IS NOT NULL AND name NOT LIKE 'sqlite_%' ORDER BY type DESC, name",
            static row => (Type: row.Text(0), Name: row.Text(1), Statement: inOneLine(row.Text(2))));
        lines.AddRange(all.Select(static one => one.Statement));

        foreach (var table in all.Where(static one => one.Type == "table").Select(static one => one.Name).Except(["keys"]))
        {
            // For the columns name and value this gives quote(name) || ', ' || quote(value).
            // SQLite writes the literals itself, and a null becomes the word NULL instead of
            // emptying the whole line.
            var columns = string.Join(" || ', ' || ", data.Read($"SELECT name FROM pragma_table_info('{table}')", static row => $"quote({row.Text(0)})"));
            lines.AddRange(data.Read($"SELECT {columns} FROM {table}", row => $"INSERT INTO {table} VALUES ({row.Text(0)})"));
        }

        File.WriteAllLines(text, lines);
    }

    public static void Read(string text, string database)
    {
        using var data = new Database(database);
        // A new database already has these two tables, and the text creates them again.
        data.Run("DROP TABLE predecessors");
        data.Run("DROP TABLE unreadable");
        data.Run("PRAGMA foreign_keys = OFF");
        data.Together(() =>
        {
            foreach (var line in File.ReadLines(text))
            {
                data.Run(line);
            }
        });
    }

    private static string inOneLine(string statement) => string.Join(' ', statement.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
}
