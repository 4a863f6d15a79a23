using vantrel.data;

namespace vantrel.cards.panels;

/// <summary>Knows one kind of panels beside an enlarged card.</summary>
public abstract class HangerProvider
{
    [Authored]
    protected SubscriptionProvider hangerPrefab = null!;

    /// <summary>The key of the text that explains a word of the cards.</summary>
    public static string KeyOf(string word) => $"hanger.gameterms.{word}.description";

    /// <summary>Appends the panels for a card or player.</summary>
    public abstract void GetHangers(DataComposition mozTarget, List<HangerEntry> hangers);

    /// <summary>Appends a panel with words.</summary>
    /// <param name="hangers">The panels so far.</param>
    /// <param name="text">In the player's language.</param>
    /// <param name="sortOrder">Its place.</param>
    /// <param name="color">Tells good from bad.</param>
    protected void explain(List<HangerEntry> hangers, string text, int sortOrder, Color? color = null)
    {
        var data = new DataComposition(new BasicDescription(text));

        if (color is { } tint)
        {
            data.Add(new BasicRenderColorData(tint));
        }

        hangers.Add(new HangerEntry(hangerPrefab, data, sortOrder));
    }

    protected static string explanationOf(string word) => L.LT(KeyOf(word));
}
