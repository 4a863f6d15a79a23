using vantrel.campaigns.nodes;
using vantrel.rewards;
using vrk.core.collection;
using vrk.core.decks;
using vrk.core.matchmaking;
using vrk.core.notifications;

namespace vantrel.runs.gauntlet;

/// <summary>How the player's gauntlet stands.</summary>
[TypeHinting("name")]
public abstract class SurvivalStatus
{
    /// <summary>In their line; whoever has won stands once more at the end, for each win of theirs.</summary>
    [JsonName("Opponents")]
    public SurvivalOpponentDisplayData[] Opponents { get; set; } = [];

    [JsonName("PlayerDeck")]
    public DeckID? PlayerDeck { get; set; }

    [JsonName("Losses")]
    public int? Losses { get; set; }

    [JsonName("LivesRemaining")]
    public int? LivesRemaining { get; set; }
}

public sealed class SurvivalInProgress : SurvivalStatus;

/// <summary>Nothing is left but to take what it has brought.</summary>
public sealed class SurvivalCompleted : SurvivalStatus;

public sealed class SurvivalOpponentDisplayData
{
    [JsonName("Name")]
    public LocalizableText? Name { get; set; }

    [JsonName("Image")]
    public string? Image { get; set; }

    [JsonName("Difficulty")]
    public int Difficulty { get; set; }

    [JsonName("Status")]
    public OpponentStatus Status { get; set; }

    [JsonName("OpponentType")]
    public string? OpponentType { get; set; }
}

/// <summary>Answers whoever asks for the gauntlet or begins one.</summary>
public sealed class SurvivalModeStatus : NetworkMessageEvent
{
    [JsonName("Status")]
    public SurvivalStatus? Status { get; set; }
}

/// <summary>A match has moved the gauntlet on.</summary>
public sealed class SurvivalModeProgress : NetworkMessageEvent
{
    [JsonName("NewStatus")]
    public SurvivalStatus? NewStatus { get; set; }
}

public sealed class SurvivalModeRewards : NetworkMessageEvent
{
    /// <summary>The chests, by the number of wins.</summary>
    [JsonName("Rewards")]
    public Dictionary<int, ChestRewardStates[]> Rewards { get; set; } = [];
}

/// <summary>The gauntlet has been paid out, or given up.</summary>
public sealed class SurvivalModeOver : NetworkNotificationMessage, ISpecialRewards
{
    [JsonName("Rewards")]
    public List<RewardDefinition>? Rewards { get; set; }

    IReadOnlyList<RewardDefinition>? IHasRewards.Rewards => Rewards;

    int ISpecialRewards.PresentationOrder => 0;
}

/// <summary>Begins a gauntlet with a deck of the player's.</summary>
[VrkJsonMessage]
public sealed class SurvivalModeStart(DeckID deck)
{
    [JsonName("deck")]
    public DeckID Deck => deck;
}

/// <summary>Asks for the match against whoever is next in the gauntlet.</summary>
[VrkJsonMessage]
public sealed class SurvivalModePlayGame : IZarnRequest;
