namespace vrk.engine.text;

/// <summary>For texts that have marks in them, such as "&lt;b&gt;".</summary>
public static class Markup
{
    /// <summary>Has a text that somebody else has written stand there as it is, whatever marks are in it.</summary>
    public static string Escape(string text) => text.Replace("<", "</>", StringComparison.Ordinal);
}
