namespace vrk.core.util;

/// <summary>Reads identifiers from texts without throwing.</summary>
public static class GuidUtil
{
    /// <summary>Reads 32 hexadecimal digits, plain or with hyphens in the usual places. Anything else gives false and no error.</summary>
    public static bool TryParse(string? text, out Guid guid)
    {
        guid = Guid.Empty;
        return text?.Length switch
        {
            32 => Guid.TryParseExact(text, "N", out guid),
            36 => Guid.TryParseExact(text, "D", out guid),
            _ => false,
        };
    }
}
