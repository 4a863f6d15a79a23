namespace vantrel.localization;

/// <summary>Knows how long words stay that go by themselves: until those have read them, too, who look elsewhere as they come and read slowly.</summary>
public static class ReadingTime
{
    /// <summary>For a word or two, in seconds.</summary>
    private const float shortest = 2;

    /// <summary>Until the player's eyes are there, in seconds.</summary>
    private const float timeToNotice = 1;

    private const float timePerLetter = 0.07f;

    /// <summary>A Chinese sign says as much as so many letters.</summary>
    private const int lettersInSign = 3;

    private const char firstSign = '\u2E80';

    /// <param name="words">As the player sees them, in their language.</param>
    /// <returns>In seconds.</returns>
    public static float Of(string words)
    {
        var letters = 0;

        foreach (var letter in words)
        {
            letters += letter < firstSign ? 1 : lettersInSign;
        }

        return Math.Max(shortest, timeToNotice + (letters * timePerLetter));
    }
}
