using vrk.core.errors;

namespace vrk.core.sqlite.localization;

/// <remarks>Every write raises the version, whether it succeeds or not.</remarks>
public sealed partial class LocalizationDB
{
    void ILocalizer.EndTransaction() => EndTransaction();

    public override void RollbackTransaction()
    {
        base.RollbackTransaction();
        forgetTexts();
    }

    public void SetPairs(IEnumerable<KeyValuePair<string, string>> pairs) => SetPairs(pairs, out _);

    /// <summary>Writes texts, up to the first that fails.</summary>
    public void SetPairs(IEnumerable<KeyValuePair<string, string>> pairs, out ErrorInfo error)
    {
        error = localizationErrorHandler.GetErrorInfo(writePairs(lookupTable, pairs, "LocalizationDB.SetPairs"));
        forgetTexts();
    }

    public void RemoveKeys(IEnumerable<string> keys) => RemoveKeys(keys, out _);

    /// <summary>Removes texts, up to the first that fails.</summary>
    public void RemoveKeys(IEnumerable<string> keys, out ErrorInfo error)
    {
        error = ErrorInfo.NONE;
        using var delete = lookupTable.GetDeleteCommand(conn);

        foreach (var key in keys)
        {
            delete.AddArgument(key);
            var result = delete.ExecuteNonQuery();

            if (!succeeds(result, "LocalizationDB.RemoveKeys"))
            {
                error = localizationErrorHandler.GetErrorInfo(result);
                break;
            }
        }

        forgetTexts();
    }

    public Dictionary<string, string> GetChecksums() => GetChecksums(out _);

    public Dictionary<string, string> GetChecksums(out SQLite3.Result result)
    {
        var checksums = readPairs(checksumTable, "CoreDB.GetChecksums", out result);

        // They may speak for texts that another game has written meanwhile, and which nobody will send to this one.
        if (GetPragma("data_version") is var present && present != fileVersion)
        {
            fileVersion = present;
            forgetTexts();
        }

        return checksums;
    }

    public void SetChecksums(IEnumerable<KeyValuePair<string, string>> pairs) => SetChecksums(pairs, out _);

    public void SetChecksums(IEnumerable<KeyValuePair<string, string>> pairs, out SQLite3.Result result)
    {
        result = writePairs(checksumTable, pairs, "CoreDB.SetChecksums");
        version++;
    }

    /// <summary>Forgets the checksums, so that all texts are fetched again. Until then they stay.</summary>
    public void Clear()
    {
        if (conn is not null)
        {
            clear(checksumTable, "LocalizationDB.Clear, checksums");
            version++;
        }
    }

    public void ClearAndDeleteKeys()
    {
        Clear();

        if (conn is not null)
        {
            clear(lookupTable, "LocalizationDB.ClearAndDeleteKeys, lookup");
            forgetTexts();
        }
    }
}
