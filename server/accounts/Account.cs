using System.Text.Json;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.accounts;

/// <summary>
/// A player's account. What the client shall know of it are its attributes, which reach the client when it signs in and
/// through <see cref="sessions.Session.Change"/>. Everything else that a feature keeps for an account is a note.
/// </summary>
internal sealed class Account(Database database, long number, Guid id, string username)
{
    /// <summary>For what doesn't fit into attributes and notes. Tables that refer to the account lose its rows when it goes or begins again.</summary>
    public Database Database => database;

    /// <summary>The identifier that partners use.</summary>
    public long Number => number;

    public Guid ID => id;

    public string Username => username;

    public List<GameAttribute> Attributes => database.Read(
        "SELECT key, value FROM attributes WHERE account = ? ORDER BY key",
        row => new GameAttribute((int)row.Number(0), row.Thing<JsonElement>(1)),
        number);

    /// <summary>The value of an attribute, or none.</summary>
    public T? Read<T>(int attribute) => database.Read(
        "SELECT value FROM attributes WHERE account = ? AND key = ? AND value <> 'null'", static row => row.Thing<T>(0), number, attribute).FirstOrDefault();

    public void Write(params ReadOnlySpan<GameAttribute> attributes)
    {
        foreach (var attribute in attributes)
        {
            database.Run("INSERT OR REPLACE INTO attributes (account, key, value) VALUES (?, ?, ?)", number, attribute.Name, text(attribute.Value));
        }
    }

    /// <summary>What was last noted under the name, or none.</summary>
    public T? Note<T>(string name) => database.Read(
        "SELECT value FROM notes WHERE account = ? AND name = ?", static row => row.Thing<T>(0), number, name).FirstOrDefault();

    public void SetNote(string name, object value) => database.Run(
        "INSERT OR REPLACE INTO notes (account, name, value) VALUES (?, ?, ?)", number, name, text(value));

    public void Forget(string name) => database.Run("DELETE FROM notes WHERE account = ? AND name = ?", number, name);

    private static string text(object value) => JsonSerializer.Serialize(value, value.GetType(), Json.Stored);
}
