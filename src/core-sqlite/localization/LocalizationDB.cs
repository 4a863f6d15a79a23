using System.Globalization;
using vrk.core.sqlite;
using vrk.core.sqlite.localization;

namespace vrk.core.localization;

/// <summary>
/// The texts in the player's language, kept on this device with the checksums of their sources. Only the keys are in memory:
/// the game keeps asking for words that have no text, and that must cost nothing. While the database is closed every key
/// stands for itself.
/// </summary>
public sealed partial class LocalizationDB : CoreDB, ILocalizer
{
    private readonly StringPairTable checksumTable = new("Checksums");
    private readonly StringPairTable lookupTable = new("Lookup");
    private readonly HashSet<string> keys = new(25229);
    private SimpleSQLiteCommand? selectText;
    private ILocalizationErrorHandler? errorHandler;
    private ulong version = 1;

    /// <summary>The version for which the keys were read.</summary>
    private ulong cachedVersion;

    private bool disabled;

    public override IErrorHandler ErrorHandler
    {
        get => localizationErrorHandler;
        set => errorHandler =
            (ILocalizationErrorHandler)(value ?? throw new InvalidOperationException("Cannot set ErrorHandler to null"));
    }

    public ulong Version => version;

    public bool Disabled
    {
        get => disabled;
        set
        {
            if (disabled != value)
            {
                disabled = value;
                version++;
            }
        }
    }

    protected override IReadOnlyList<Table> InitialTables => [checksumTable, lookupTable];

    private ILocalizationErrorHandler localizationErrorHandler => errorHandler ??= new DefaultLocalizationErrorHandler(this);

    public string Localize(string key, params object?[]? args)
    {
        TryLocalize(key, out var value, args);
        return value;
    }

    public bool TryLocalize(string key, out string value, params object?[]? args)
    {
        value = key;

        if (disabled || string.IsNullOrEmpty(key) || !has(key, out var lowered))
        {
            return false;
        }

        selectText!.AddArgument(lowered);
        var result = selectText.ExecuteQuery(out string? text);

        if (!SQLite3.IsSuccess(result) || text is null)
        {
            localizationErrorHandler.HandleLocalizationError(key, out value, result);
            return false;
        }

        value = args is null or { Length: 0 } ? text : format(text, args);
        return true;
    }

    /// <summary>Whether there is a text for the key, even while none are shown.</summary>
    public bool Has(string key) => has(key, out _);

    /// <summary>Appends the keys that match. The prefix may hold "%" for any run of characters and "_" for any one.</summary>
    public bool GetKeysWithPrefix(string prefix, List<string> keys)
    {
        using var select = lookupTable.GetKeysMatchingKeyCommand(conn);
        select.AddArgument(prefix.EndsWith('%') ? prefix : prefix + "%");
        return succeeds(select.ExecuteQuery(keys), "LocalizationDB.GetKeysWithPrefix");
    }

    protected override void initialize()
    {
        selectText = lookupTable.GetSelectCommand(conn);
        version++;
    }

    protected override void close(bool cleanupManagedReferences)
    {
        selectText?.Dispose();
        selectText = null;
    }

    private static string format(string text, object?[] args)
    {
        try
        {
            return string.Format(CultureInfo.CurrentCulture, text, args);
        }
        catch (FormatException)
        {
            Log.Warning($"Unable to format {text} with args {string.Join(", ", args)}");
            return text;
        }
    }

    private bool has(string key, out string lowered)
    {
        lowered = key.ToLowerInvariant();

        if (selectText is null)
        {
            return false;
        }

        if (cachedVersion != version)
        {
            cachedVersion = version;
            keys.Clear();
            using var select = GetCommand($"SELECT key FROM {lookupTable.TableName}");
            succeeds(select.ExecuteQuery(keys), "LocalizationDB.SetupRowIDMap");
        }

        return keys.Contains(lowered);
    }
}
