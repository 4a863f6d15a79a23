using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.match;

namespace vantrel.profile.history;

/// <summary>Asks servers before version "1_47" of the data how a player is doing.</summary>
[VrkJsonMessage]
public sealed class VantrelGetProfile(string name)
{
    [JsonName("name")]
    public string Name => name;
}

/// <summary>How the player is doing.</summary>
public sealed class Profile : NetworkMessageEvent
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }

    /// <summary>The newest first.</summary>
    [JsonName("matchHistory")]
    public MatchHistoryItem[]? MatchHistory { get; set; }
}

/// <summary>A match that the player has played.</summary>
public sealed class MatchHistoryItem
{
    /// <summary>Without it nobody knows with which cards.</summary>
    [JsonName("gameID")]
    public GameID? GameID { get; set; }

    [JsonName("playerWentFirst")]
    public bool? PlayerWentFirst { get; set; }

    [JsonName("isAIOpponent")]
    public bool? IsAIOpponent { get; set; }

    [JsonName("opponentDeckImage")]
    public string OpponentDeckImage { get; set; } = "";

    /// <summary>The key of a text, or a person's name.</summary>
    [JsonName("opponent")]
    public LocalizableText? Opponent { get; set; }

    [JsonName("opponentDeckColors")]
    public string[] OpponentDeckColors { get; set; } = [];

    [JsonName("playerDeckImage")]
    public string PlayerDeckImage { get; set; } = "";

    [JsonName("playerDeckName")]
    public LocalizableText? PlayerDeckName { get; set; }

    [JsonName("playerDeckColors")]
    public string[] PlayerDeckColors { get; set; } = [];

    [JsonName("outcome")]
    public string? Outcome { get; set; }

    [JsonName("matchType")]
    public LocalizableText? MatchType { get; set; }

    /// <summary>How many turns both had together.</summary>
    [JsonName("turnEnd")]
    public int? TurnEnd { get; set; }

    /// <summary>In milliseconds.</summary>
    [JsonName("matchDuration")]
    public long? MatchDuration { get; set; }
}

/// <summary>Asks with which cards the player has played a match.</summary>
[VrkJsonMessage]
public sealed class GetDetailedGameHistory(GameID gameID)
{
    [JsonName("gameID")]
    public GameID GameID => gameID;
}

public sealed class DetailedGameHistory : NetworkMessageEvent
{
    [JsonName("sections")]
    public DetailedMatchHistorySection[] Sections { get; set; } = [];
}

public sealed class DetailedGameHistoryError : NetworkMessageEvent
{
    [JsonName("error")]
    public LocalizableText? Error { get; set; }
}

/// <summary>Cards of one kind, in their order, each as often as the deck has it.</summary>
public sealed class DetailedMatchHistorySection
{
    [JsonName("headerImage")]
    public string HeaderImage { get; set; } = "";

    [JsonName("header")]
    public LocalizableText? Header { get; set; }

    [JsonName("cards")]
    public List<ArchetypeID> Cards { get; set; } = [];
}
