namespace vantrel.server.quests;

/// <summary>The quests of an account.</summary>
internal sealed class QuestLog
{
    /// <summary>More of the past than anybody asks for: no new quest is among the last ones.</summary>
    private const int longestPast = 50;

    /// <summary>Those that wait to be done, with how far they are.</summary>
    public OrderedDictionary<Guid, int> Held { get; init; } = [];

    /// <summary>The day on which it last got one; null before the first time.</summary>
    public int? Day { get; set; }

    /// <summary>The day on which it last exchanged one.</summary>
    public int ExchangeDay { get; set; }

    /// <summary>The day on which it last got one that brings a deck.</summary>
    public int DeckDay { get; set; }

    /// <summary>Those that it had before, the latest last.</summary>
    public List<Guid> Past { get; init; } = [];

    /// <summary>A quest is over.</summary>
    public void Leave(Guid quest)
    {
        Held.Remove(quest);
        Past.Add(quest);
        Past.RemoveRange(0, Math.Max(0, Past.Count - longestPast));
    }
}
