using vantrel.server.cards;
using vantrel.server.matches.abilities;

namespace vantrel.server.friends;

/// <summary>A friend whom the computer plays, so that nobody is alone.</summary>
internal sealed record Companion(string Name)
{
    public Guid ID { get; } = StableID.Of($"friend {Name}");

    /// <summary>As which their texts begin.</summary>
    public string Key { get; } = Name.ToLowerInvariant().Replace(' ', '-');

    public required ThemeDeck Deck { get; init; }

    /// <summary>How they are, as clients call it, and how often of a hundred times.</summary>
    public IReadOnlyList<(string Presence, int Share)> Habits { get; init; } = [];

    /// <summary>Whether they get to know players only by a match.</summary>
    public bool ComesLater { get; init; }

    /// <summary>Whether there is something to be had for beating them, once.</summary>
    public bool HasBounty { get; init; }

    /// <summary>What they do when somebody says one of these words: "shares" their deck or "challenges".</summary>
    public IReadOnlyList<(string[] Words, string Deed)> Hears { get; init; } = [];
}
