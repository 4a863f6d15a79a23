/// <summary>The texts that the player reads, by key.</summary>
public static class L
{
    /// <summary>The text for a key. A key without a text comes back as it is.</summary>
    public static string LT(string key) => key;
}
