using vantrel.tournaments.records;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>The player has entered.</summary>
public sealed class TournamentV2Joined : NetworkMessageEvent, ITournamentV2PlayerUpdate
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("Player")]
    public TournamentV2Player? Player { get; set; }

    [JsonName("Decks")]
    public SerializableDeck[]? Decks { get; set; }

    public TournamentV2Player? PlayerData => Player;
}
