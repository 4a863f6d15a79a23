/*
 * Records one match with its players, decks and outcome, both for a run
 * (TournamentV2Player.Matches) and for a part of a live round
 * (TournamentV2SubRoundData.SubRoundMatches).
 */
using vrk.core.account;
using vrk.core.decks;
using vrk.core.ids;
using vrk.core.match;

namespace vantrel.tournaments.records;

/// <summary>A match of a run.</summary>
public sealed class TournamentV2Match
{
    [JsonName("GameID")]
    public GameID? GameID { get; set; }

    [JsonName("Round")]
    public int Round { get; set; }

    [JsonName("Players")]
    public TournamentV2MatchPlayer[] Players { get; set; } = [];

    /// <summary>Null until it is over.</summary>
    [JsonName("Winner")]
    public AccountID? Winner { get; set; }

    /// <summary>
    /// Starts empty but can be null, so check it before looking up an account.
    /// </summary>
    [JsonName("Decks")]
    public Dictionary<AccountID, SerializableDeck>? Decks { get; set; } = [];

    [JsonName("Table")]
    public int Table { get; set; }

    [JsonName("StartTime")]
    public ZarnTime StartTime { get; set; }

    /// <summary>
    /// Not nullable, so it has a value during the match too; Winner tells whether the match is
    /// over.
    /// </summary>
    [JsonName("EndTime")]
    public ZarnTime EndTime { get; set; }

    [JsonName("Tiebreaker")]
    public bool Tiebreaker { get; set; }

    [JsonName("ShardID")]
    public TournamentShardID? ShardID { get; set; }
}
