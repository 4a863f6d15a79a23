using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace vrk.core.localization;

/// <summary>
/// What stands in a text for its tokens. Each map is applied to what the one before it has made. A number brings the words behind it in the form that it
/// needs: "[wins:win|wins]" is where "[wins]" is, too.
/// </summary>
public sealed partial class TextVariables
{
    public TextVariables()
    {
    }

    public TextVariables(string token, int number) => numberMap = new() { [token] = number };

    /// <param name="token">What is replaced.</param>
    /// <param name="key">The key of the text that takes its place.</param>
    public TextVariables(string token, string key) => stringMap = new() { [token] = key };

    public TextVariables(Dictionary<string, int>? numberMap, Dictionary<string, string>? stringMap, Dictionary<string, object?>? varMap)
    {
        this.numberMap = numberMap;
        this.stringMap = stringMap;
        this.varMap = varMap;
    }

    [JsonName("numberMap")]
    public Dictionary<string, int>? numberMap { get; set; }

    /// <summary>The keys of texts.</summary>
    [JsonName("stringMap")]
    public Dictionary<string, string>? stringMap { get; set; }

    /// <summary>Texts that are used as they are, and lists of them.</summary>
    [JsonName("varMap")]
    public Dictionary<string, object?>? varMap { get; set; }

    public string Apply(string text)
    {
        var result = new StringBuilder(numberMap is null ? text : counted().Replace(text, withWords));

        foreach (var (token, value) in varMap ?? [])
        {
            if (value is string plain)
            {
                replace(result, token, plain);
            }
            else if (value is IEnumerable<object?> list)
            {
                replace(result, token, L.Join(list.Select(static one => $"{one}")));
            }
        }

        foreach (var (token, key) in stringMap ?? [])
        {
            replace(result, token, L.LT(key));
        }

        foreach (var (token, number) in numberMap ?? [])
        {
            replace(result, token, number.ToString(CultureInfo.InvariantCulture));
        }

        text = result.ToString();

        if (text.Contains('['))
        {
            Log.Warning($"WARNING: string may contain unreferenced token(s): {text}");
        }

        return text;
    }

    /// <summary>Drops the dollar signs that some servers put around keys.</summary>
    public void SanitizeStringMap()
    {
        foreach (var token in stringMap?.Keys.ToArray() ?? [])
        {
            stringMap![token] = stringMap[token].Replace("$", "");
        }
    }

    [GeneratedRegex(@"\[([^:\]]+):([^\]]+)\]")]
    private static partial Regex counted();

    private string withWords(Match found) => numberMap!.TryGetValue($"[{found.Groups[1]}]", out var number)
        ? string.Create(CultureInfo.InvariantCulture, $"{number} {WordForms.Choose(number, found.Groups[2].Value)}")
        : found.Value;

    private static void replace(StringBuilder text, string token, string value)
    {
        if (token.Length > 0)
        {
            text.Replace(token, value);
        }
    }
}
