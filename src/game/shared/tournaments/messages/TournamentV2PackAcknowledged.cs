using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>The player has opened a pack of a run.</summary>
public sealed class TournamentV2PackAcknowledged : NetworkMessageEvent
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("PlayerID")]
    public TournamentEntryID? PlayerID { get; set; }

    [JsonName("PackID")]
    public Guid PackID { get; set; }
}
