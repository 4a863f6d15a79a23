using vrk.core.sqlite;

namespace vrk.core.bundles;

/// <summary>A command whose rows are about bundles.</summary>
public sealed class BundleSQLiteCommand(SQLiteConnection conn, string commandText) : SimpleSQLiteCommand(conn, commandText)
{
    /// <summary>Reads row by row into one and the same record: copy what you keep.</summary>
    public IEnumerable<DatabaseBundleInfo> ExecuteBundleQuery()
    {
        var row = new DatabaseBundleInfo();
        var result = SQLite3.Result.OK;

        try
        {
            while (SingleStep(out result))
            {
                (row.locale, row.version, row.alt_version, row.IV, row.BundleName) = (textAt(0), intAt(1), intAt(2), textAt(3), textAt(4));
                yield return row;
            }
        }
        finally
        {
            Reset(ref result);
        }
    }
}
