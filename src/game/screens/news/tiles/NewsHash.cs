namespace vantrel.news.tiles;

/// <summary>Turns texts into the numbers under which it is kept what a player has seen, so these must never change.</summary>
public static class NewsHash
{
    private const int beginning = 5381;

    /// <summary>Ends at a zero character, if there is one.</summary>
    public static int Of(string text)
    {
        var (even, odd) = (beginning, beginning);

        unchecked
        {
            for (var i = 0; i < text.Length && text[i] != 0; i++)
            {
                ref var sum = ref (i % 2 == 0 ? ref even : ref odd);
                sum = (sum * 33) ^ text[i];
            }

            return even + (odd * 1566083941);
        }
    }

    /// <summary>Of something that a piece of news offers.</summary>
    public static int OfEntry(int tile, object id) => unchecked(tile ^ (Of($"{id}") * 3));
}
