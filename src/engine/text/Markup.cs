namespace vrk.engine.text;

/// <summary>For texts that have marks in them, such as "&lt;b&gt;".</summary>
public static class Markup
{
    /// <summary>
    /// Has a text that somebody else has written stand there as it is, whatever marks are in it, also a written "\n". What parts them takes no room, so
    /// that it does no harm where nobody looks for marks, or where a text comes through here again.
    /// </summary>
    public static string Escape(string text) =>
        text.Replace("<", "<\u2060", StringComparison.Ordinal).Replace("\\", "\\\u2060", StringComparison.Ordinal);
}
