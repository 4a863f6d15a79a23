namespace vrk.engine.text;

/// <summary>
/// Sets the words of a line side by side. The game's own languages run from left to right; a stretch of Hebrew or Arabic
/// words, as players write them in chat, runs the other way.
/// </summary>
internal static class ReadingOrder
{
    public static void Place(Span<PlacedWord> words, float x)
    {
        var i = 0;

        while (i < words.Length)
        {
            var end = endOfRightToLeft(words, i);

            for (var j = end - 1; j >= i; j--)
            {
                // A space or sign turns round with its neighbours, the digits of a number don't.
                words[j] = words[j] with { RightToLeft = !words[j].Word.IsNeutral || words[j].Word.Glyphs.Length == 1 };
                x = place(ref words[j], x);
            }

            if (end == i)
            {
                x = place(ref words[i], x);
                end++;
            }

            i = end;
        }
    }

    private static float place(ref PlacedWord word, float x)
    {
        word = word with { X = x };

        return x + word.Width;
    }

    /// <summary>The end of the stretch that begins here; spaces and signs between two of its words belong to it.</summary>
    private static int endOfRightToLeft(Span<PlacedWord> words, int start)
    {
        var end = start;

        for (var i = start; i < words.Length; i++)
        {
            if (words[i].Word.RightToLeft)
            {
                end = i + 1;
            }
            else if (i == start || !words[i].Word.IsNeutral)
            {
                break;
            }
        }

        return end;
    }
}
