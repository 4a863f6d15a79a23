using vantrel.server.conversations.featureSwitches;
using vantrel.server.matches.computer;
using vantrel.server.tournaments;

namespace vantrel.server.matches.telling;

/// <summary>The feature to which a match belongs. It is kept with the match, so that the feature finds it again at the end.</summary>
/// <param name="Feature">
/// As clients call it: "Versus" for the queues, "Campaign", "MicroCampaign", "ChapterBattle", "Puzzle", "Draft", "Forge", "Survival",
/// "Crucible", "Event", "FriendChallenge", "Demo" or "SpectatedGame".
/// </param>
internal sealed record Purpose(string Feature = "Versus")
{
    /// <summary>What else clients are told when the match begins, all as texts, such as "SolitaireID", "RetryCommand" or "tournamentDefID".</summary>
    public IReadOnlyDictionary<string, string> Options { get; init; } = new Dictionary<string, string>();

    /// <summary>With what the server closes it. The older kind of tournaments is a feature of its own.</summary>
    public string Part => Options.ContainsKey(Tournaments.OlderOption) ? Features.OlderEvents : Feature;

    /// <summary>How well the computer plays; none for as well as suits the player.</summary>
    public Skill? Skill { get; init; }

    /// <summary>How many games a player has to win. Between two of them players change their decks.</summary>
    public int WinsNeeded { get; init; } = 1;

    /// <summary>Whether others wait for its end, so that nobody can stay away for long, even from the computer.</summary>
    public bool IsTimed { get; init; }

    /// <summary>Whether nothing follows from the match, since the player's client has said what it is played for.</summary>
    public bool IsTrial { get; init; }
}
