using System.Globalization;

namespace vrk.core.sqlite.localization;

/// <summary>
/// The texts in the player's language, kept on this device with the checksums of their sources. The first look-up after a
/// change reads them all: the game keeps asking for words that have no text, and that must cost nothing. While the database
/// is closed every key stands for itself. Several threads can look up texts at once.
/// </summary>
public sealed partial class LocalizationDB : CoreDB, ILocalizer
{
    private readonly StringPairTable checksumTable = new("Checksums");
    private readonly StringPairTable lookupTable = new("Lookup");

    /// <summary>Null if the texts have changed since they were read.</summary>
    private volatile Texts? texts;

    /// <summary>Another one once somebody else has written to the file.</summary>
    private string? fileVersion;

    private ILocalizationErrorHandler? errorHandler;
    private ulong version = 1;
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

        if (disabled || string.IsNullOrEmpty(key) || conn is null)
        {
            return false;
        }

        var known = texts ?? load();

        if (!known.ByKey.TryGetValue(key, out var text))
        {
            localizationErrorHandler.HandleLocalizationError(key, out value, known.Result);

            // What was given may be a text already.
            value = args is null or { Length: 0 } ? value : format(value, args);
            return false;
        }

        value = args is null or { Length: 0 } ? text : format(text, args);
        return true;
    }

    /// <summary>Whether there is a text for the key, even while none are shown.</summary>
    public bool Has(string key) => conn is not null && (texts ?? load()).ByKey.ContainsKey(key);

    /// <summary>Appends the keys that match. The prefix may hold "%" for any run of characters and "_" for any one.</summary>
    public bool GetKeysWithPrefix(string prefix, List<string> keys)
    {
        using var select = lookupTable.GetKeysMatchingKeyCommand(conn);
        select.AddArgument(prefix.EndsWith('%') ? prefix : prefix + "%");
        return succeeds(select.ExecuteQuery(keys), "LocalizationDB.GetKeysWithPrefix");
    }

    protected override void initialize()
    {
        fileVersion = GetPragma("data_version");
        forgetTexts();
    }

    protected override void close(bool cleanupManagedReferences) => forgetTexts();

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

    private void forgetTexts()
    {
        texts = null;
        version++;
    }

    private Texts load()
    {
        lock (atWork)
        {
            if (texts is { } known)
            {
                return known;
            }

            var read = new Dictionary<string, string>(25229, StringComparer.OrdinalIgnoreCase);
            using var select = new SelectTexts(conn!, lookupTable.TableName);
            known = texts = new Texts(read, select.ExecuteQuery(read));

            // Whoever handles a failure may look up texts.
            succeeds(known.Result, "LocalizationDB.load");
            return known;
        }
    }

    /// <param name="ByKey">The texts.</param>
    /// <param name="Result">How reading them ended.</param>
    private sealed record Texts(Dictionary<string, string> ByKey, SQLite3.Result Result);

    private sealed class SelectTexts(SQLiteConnection conn, string table) : SimpleSQLiteCommand(conn, $"SELECT key, value FROM {table}")
    {
        /// <summary>Of keys that differ only in letter case the last one counts.</summary>
        public SQLite3.Result ExecuteQuery(Dictionary<string, string> texts)
        {
            SQLite3.Result result;

            while (SingleStep(out result))
            {
                texts[textAt(0)!] = textAt(1)!;
            }

            Reset(ref result);
            return result;
        }
    }
}
