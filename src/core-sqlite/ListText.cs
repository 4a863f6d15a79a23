namespace vrk.core.sqlite;

/// <summary>
/// A list in the text of one column. The items stand as they are, with a separator between them; only in one that holds the
/// separator itself a mark takes its place, so that the item comes back whole.
/// </summary>
public static class ListText
{
    /// <summary>The control character that stands for another one. Ordinary texts don't have it.</summary>
    private const string mark = "\u001A";

    private const string writtenMark = mark + "0";
    private const string writtenSeparator = mark + "1";

    /// <summary>No items and a single empty one both give an empty text.</summary>
    public static string Join(char separator, IEnumerable<string?> items) => string.Join(
        separator, items.Select(item => item?.Replace(mark, writtenMark).Replace(separator.ToString(), writtenSeparator)));

    /// <summary>Makes each item from its text. An empty text has no items.</summary>
    public static T[] Split<T>(char separator, ReadOnlySpan<char> text, Func<ReadOnlySpan<char>, T> create)
    {
        if (text.IsEmpty)
        {
            return [];
        }

        var items = new T[text.Count(separator) + 1];
        var hasMarks = text.Contains(mark[0]);

        for (var i = 0; i < items.Length; i++)
        {
            var end = text.IndexOf(separator);
            var item = end < 0 ? text : text[..end];
            items[i] = create(hasMarks ? unescape(separator, item) : item);
            text = text[(end + 1)..];
        }

        return items;
    }

    private static string unescape(char separator, ReadOnlySpan<char> item) =>
        item.ToString().Replace(writtenSeparator, separator.ToString()).Replace(writtenMark, mark);
}
