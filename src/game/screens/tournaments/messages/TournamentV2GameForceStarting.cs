/*
 * Announces a forced start; TournamentSynchronousMessageHandler turns it into a game command that
 * skips deck selection.
 */
using vantrel.tournaments.live;
using vantrel.tournaments.records;
using vrk.core.ids;
using vrk.core.match;

namespace vantrel.tournaments.messages;

/// <summary>A live match begins without waiting any longer.</summary>
public sealed class TournamentV2GameForceStarting : NetworkMessageEvent, IForcedStart
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("PlayerID")]
    public TournamentEntryID? PlayerID { get; set; }

    [JsonName("Opponent")]
    public TournamentV2Standing? Opponent { get; set; }

    /// <summary>
    /// Nullable for deserializing, yet the handler relies on it, as on TournamentID and PlayerID,
    /// to start the game.
    /// </summary>
    [JsonName("GameID")]
    public GameID? GameID { get; set; }
}
