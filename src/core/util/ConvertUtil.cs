using System.Text;
using System.Text.RegularExpressions;

namespace vrk.core.util;

/// <summary>Makes typed arrays of untyped ones, tells identifiers by their form, and writes Base64.</summary>
public static partial class ConvertUtil
{
    /// <summary>
    /// An array of <typeparamref name="T"/> as it is; an untyped one copied, with the default for what is no
    /// <typeparamref name="T"/>; null for anything else.
    /// </summary>
    public static T?[]? ToArrayOf<T>(object? o) => o switch
    {
        T[] typed => typed,
        object?[] untyped => Array.ConvertAll(untyped, static element => element is T match ? match : default),
        _ => null,
    };

    /// <summary>Whether the text is written like a GUID: plain, with hyphens, or as a list of numbers in braces.</summary>
    public static bool IsGuid(string s) => guidPattern().IsMatch(s);

    public static string ToBase64(string s, Encoding encoding) => Convert.ToBase64String(encoding.GetBytes(s));

    [GeneratedRegex(
        @"^[A-Fa-f0-9]{32}$|^({|\()?[A-Fa-f0-9]{8}-([A-Fa-f0-9]{4}-){3}[A-Fa-f0-9]{12}(}|\))?$|^({)?[0xA-Fa-f0-9]{3,10}(, {0,1}[0xA-Fa-f0-9]{3,6}){2}, {0,1}({)([0xA-Fa-f0-9]{3,4}, {0,1}){7}[0xA-Fa-f0-9]{3,4}(}})$")]
    private static partial Regex guidPattern();
}
