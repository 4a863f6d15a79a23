/*
 * Fixes the first pairings of a live round, from table number to the players there, with byes
 * listed apart.
 */
using vrk.core.account;

namespace vantrel.tournaments.records;

/// <summary>Who plays whom first, by table.</summary>
public sealed class TournamentV2Preseed
{
    [JsonName("Matches")]
    public Dictionary<int, TournamentV2Standing[]> Matches { get; set; } = [];

    [JsonName("ByePlayers")]
    public AccountID[] ByePlayers { get; set; } = [];
}
