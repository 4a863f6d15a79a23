using vantrel.tournaments.records;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.live;

/// <summary>The next match of a live round waits for the player.</summary>
public sealed class TournamentV2MatchReady : SynchronousMatchReadyNotification
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("PlayerID")]
    public TournamentEntryID? PlayerID { get; set; }

    [JsonName("Opponent")]
    public TournamentV2Standing? Opponent { get; set; }

    /// <summary>Null unless the player chooses a deck for it.</summary>
    [JsonName("DeckFormatID")]
    public DeckFormatID? DeckFormatID { get; set; }

    public override string? OpponentName => Opponent?.DisplayName;

    public override T? GetOpponentMetaData<T>(string key)
        where T : default => Opponent?.Metadata is { } metadata ? metadata.Get<T>(key) : default;
}
