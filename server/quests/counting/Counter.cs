using vantrel.server.content;

namespace vantrel.server.quests.counting;

/// <summary>Something in a match that quests and achievements count. Writing the class is all it takes to count more.</summary>
internal abstract class Counter
{
    private static readonly Dictionary<string, Counter> all = Parts.Find<Counter>().ToDictionary(counter => counter.GetType().Name.ToLowerInvariant());

    /// <summary>Reads what is counted, such as "cards primal".</summary>
    public static Func<Deeds, int> Read(Phrase words) =>
        words.AcceptOneOf(all.Keys) is { } name ? all[name].ReadRest(words) : throw words.Wrong($"what is counted: {string.Join(", ", all.Keys)}");

    /// <summary>Reads what else stands there before the number.</summary>
    protected abstract Func<Deeds, int> ReadRest(Phrase words);
}
