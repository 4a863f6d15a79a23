namespace vrk.core.sqlite;

/// <summary>Hears how every command of a database ended.</summary>
public interface IErrorHandler
{
    /// <param name="result">What the library answered.</param>
    /// <param name="prefix">The class and the operation.</param>
    /// <returns>Whether the result is dealt with.</returns>
    bool HandleError(SQLite3.Result result, string prefix);

    /// <summary>The database turned out to be damaged.</summary>
    void HandleCorrupt();
}
