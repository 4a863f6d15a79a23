using System.Collections.Concurrent;
using System.Globalization;
using System.Text;

namespace vantrel.server;

/// <summary>Tells whoever runs the server what happens, a line each.</summary>
internal sealed class Journal(Action<string>? write, bool conversations)
{
    private const int longestValue = 200;

    /// <summary>Clients could fill the memory with more, or with longer ones.</summary>
    private const int mostComplaints = 1000;
    private const int longestComplaint = 10_000;

    private readonly ConcurrentQueue<string> complaints = new();
    private readonly ConcurrentDictionary<string, bool> unanswered = new();

    public IReadOnlyList<string> Complaints => [.. complaints];

    /// <summary>Something went wrong that should not have, with a client or here.</summary>
    public void Complain(string who, string what)
    {
        what = shorten(what, longestComplaint);
        complaints.Enqueue($"{who}: {what}");

        if (complaints.Count > mostComplaints)
        {
            complaints.TryDequeue(out _);
        }

        line(who, $"! {what}");
    }

    /// <summary>A message has no answer yet. Said once for each name.</summary>
    public void Unanswered(string who, string name)
    {
        name = shorten(name, longestValue);

        if ((unanswered.Count < mostComplaints && unanswered.TryAdd(name, true)) || conversations)
        {
            line(who, $"{name} has no answer here yet");
        }
    }

    /// <summary>Something that whoever runs the server wants to read.</summary>
    public void Note(string who, string what) => line(who, what);

    public void Talk(string who, string what)
    {
        if (conversations)
        {
            line(who, what);
        }
    }

    /// <summary>A whole conversation: what the client said and the names of what it was told.</summary>
    public void Talk(string who, string name, ReadOnlyMemory<byte> value, IEnumerable<string> answers, TimeSpan time)
    {
        if (conversations)
        {
            var text = Encoding.UTF8.GetString(value.Span[..Math.Min(value.Length, longestValue)]);
            line(who, string.Create(CultureInfo.InvariantCulture,
                $"{name} {text}{(value.Length > longestValue ? "…" : "")} -> {string.Join(", ", answers)} ({time.TotalMilliseconds:0.0} ms)"));
        }
    }

    private static string shorten(string text, int most) => text.Length > most ? $"{text[..most]}…" : text;

    private void line(string who, string what)
    {
        try
        {
            write?.Invoke(string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:HH:mm:ss.fff} {who} {what}"));
        }
        catch (IOException)
        {
            // Its disk is full, or its terminal was closed. What players do goes on without a word about it.
        }
    }
}
