namespace vrk.core.errors;

/// <summary>Tells to which family an error code belongs.</summary>
public static class ErrorInfoUtil
{
    /// <inheritdoc cref="HasPrefix(int,int)"/>
    public static bool HasPrefix(ErrorInfo error, int prefix) => HasPrefix(error.Code, prefix);

    /// <summary>
    /// Whether a code belongs to a family: 2520000 stands for all seven-digit codes that begin with 252. A prefix that
    /// does not end in 0 stands for itself alone, and 0 for every code.
    /// </summary>
    public static bool HasPrefix(int code, int prefix)
    {
        if (prefix < 0)
        {
            Log.Error("Negative prefix not implemented in ErrorInfoUtil.HasPrefix!");
            return false;
        }

        if (prefix == 0 || code == prefix)
        {
            return true;
        }

        if (code < prefix || prefix % 10 != 0)
        {
            return false;
        }

        while (prefix % 10 == 0)
        {
            prefix /= 10;
            code /= 10;
        }

        return code == prefix;
    }
}
