namespace vantrel.match.guidance;

/// <summary>How long a text is for whoever reads or says it, in letters. What goes by itself stays for as long as that takes.</summary>
internal static class ReadingLength
{
    /// <summary>A Chinese sign says as much as so many letters.</summary>
    private const int lettersInSign = 3;

    private const char firstSign = '\u2E80';

    public static int Of(string words)
    {
        var length = 0;

        foreach (var letter in words)
        {
            length += letter < firstSign ? 1 : lettersInSign;
        }

        return length;
    }
}
