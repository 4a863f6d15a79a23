/*
 * Copies a ready-made database to a local path and vouches for the copy only after opening it and
 * checking its schema version and structure. A failed fetch or check is logged, the copy is
 * deleted and the caller gets false.
 */
using System.Diagnostics.CodeAnalysis;
using vrk.core.fileio;

namespace vrk.core.sqlite;

/// <summary>The ready-made database that a configuration names: a file that ships with the program, or a web address.</summary>
internal static class PrebuiltDatabase
{
    /// <summary>
    /// An address counts as available without being contacted; only a file is looked up.
    /// </summary>
    public static bool IsAvailable([NotNullWhen(true)] string? source) =>
        !string.IsNullOrEmpty(source) && (isAddress(source) || VRKFileIO.File.Exists(source));

    /// <summary>Gets a copy, and returns when it is complete.</summary>
    /// <returns>False if there is none, or none that is whole and of the right version.</returns>
    public static bool TryFetch(string? source, string copy, int schemaVersion)
    {
        if (!IsAvailable(source))
        {
            return false;
        }

        try
        {
            if (isAddress(source))
            {
                Log.Warning($"Performing special loading of DB file: {source}");
                download(source, copy);
            }
            else
            {
                VRKFileIO.File.Copy(source, copy, overwrite: true);
            }

            // Closed on leaving the try block, thus before the copy is deleted below. Read-only
            // mode is not an option, since the constructor throws for it.
            using var connection = new SQLiteConnection(copy, readOnly: false);

            if (read(connection, "PRAGMA user_version") == StringUtil.IntToString(schemaVersion)
                && read(connection, "PRAGMA quick_check") == "ok")
            {
                return true;
            }

            Log.Error($"{source} is damaged or of another schema version.");
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }

        File.Delete(copy);
        return false;
    }

    private static bool isAddress(string source) => source.Contains("://");

    private static void download(string address, string copy)
    {
        using var client = new HttpClient();
        using var request = new HttpRequestMessage(HttpMethod.Get, address);
        using var response = client.Send(request);
        // Throws on an error status before the file is created, so that an error page is never
        // stored as a database.
        response.EnsureSuccessStatusCode();
        using var content = response.Content.ReadAsStream();
        using var file = File.Create(copy);
        content.CopyTo(file);
    }

    private static string? read(SQLiteConnection connection, string pragma)
    {
        using var command = new SimpleSQLiteCommand(connection, pragma);
        command.ExecuteQuery(out string? value);
        return value;
    }
}
