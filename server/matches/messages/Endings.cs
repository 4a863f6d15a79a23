using System.Text.Json.Serialization;
using vantrel.server.rewards;

namespace vantrel.server.matches.messages;

internal sealed record GameEnded(Guid[] WinnerList, Dictionary<Guid, string> LoserMap, bool Draw) : GameMessage;

/// <summary>One game of several is over, and the next one follows.</summary>
internal sealed record MatchGameEnded(Guid[] WinnerList, Dictionary<Guid, string> LoserMap, bool Draw, int GameNumber) : GameMessage;

/// <summary>Abilities set each other off without end.</summary>
internal sealed record InfiniteLoopDetected : GameMessage;

/// <summary>What came of a match. It travels alone, right behind the end; with rewards it is a notice, which waits until the player has seen them.</summary>
/// <param name="GameType">What it was played for.</param>
internal sealed record VantrelGameCompleted(Guid GameID, Dictionary<Guid, string> GameResults, string GameType, long Timestamp) : Offer
{
    private readonly List<Reward> rewards = [];

    /// <summary>What comes with the match itself.</summary>
    public override IReadOnlyList<Reward> Rewards
    {
        get => rewards;
        init => rewards = [.. value];
    }

    /// <summary>What the match has brought besides, such as the rewards of quests. Players see these first; they are granted with the match.</summary>
    [JsonIgnore]
    public List<Offer> OffersBefore { get; } = [];

    public List<object> AchievementDeltas { get; } = [];

    /// <summary>None unless the player gets on in something that counts wins in a row.</summary>
    public object? ModeStreakData { get; set; }

    /// <summary>None unless they get on towards the card of the week.</summary>
    public object? WeeklyCardProgress { get; set; }

    /// <summary>None unless they get on in their colours.</summary>
    public object? ColorProgressionDiff { get; set; }

    public void Add(Reward reward) => rewards.Add(reward);

    /// <summary>Keeps what there was at first.</summary>
    public void TakeBack(int rewardsBefore, int offersBefore, int deltasBefore)
    {
        rewards.RemoveRange(rewardsBefore, rewards.Count - rewardsBefore);
        OffersBefore.RemoveRange(offersBefore, OffersBefore.Count - offersBefore);
        AchievementDeltas.RemoveRange(deltasBefore, AchievementDeltas.Count - deltasBefore);
    }
}
