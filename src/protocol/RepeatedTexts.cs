using System.Text;

namespace vrk.protocol;

/// <summary>
/// Gives the short texts that messages repeat thousands of times, such as card types and keywords, as one object for all.
/// </summary>
internal sealed class RepeatedTexts
{
    private const int longest = 24;

    [ThreadStatic]
    private static RepeatedTexts? ofThisThread;

    /// <summary>The last text with each hash.</summary>
    private readonly string?[] texts = new string?[1024];

    public static RepeatedTexts OfThisThread => ofThisThread ??= new RepeatedTexts();

    public string Get(ReadOnlySpan<byte> utf8)
    {
        if (utf8.Length is 0 or > longest)
        {
            return Encoding.UTF8.GetString(utf8);
        }

        var hash = (uint)utf8.Length;

        foreach (var unit in utf8)
        {
            hash = (hash ^ unit) * 16777619;
        }

        ref var text = ref texts[hash >> 22];
        return text is not null && Ascii.Equals(utf8, text) ? text : text = Encoding.UTF8.GetString(utf8);
    }
}
