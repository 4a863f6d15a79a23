using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>The packs of a run that the player hasn't opened.</summary>
public sealed class TournamentV2UnacknowledgedPacks : NetworkMessageEvent
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("PlayerID")]
    public TournamentEntryID? PlayerID { get; set; }

    [JsonName("Packs")]
    public UnacknowledgedPack[] Packs { get; set; } = [];
}
