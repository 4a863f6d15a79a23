namespace vantrel.tournaments.messages;

/// <summary>A deck of a tournament was not kept.</summary>
public sealed class TournamentV2SaveLimitedDeckError : NetworkMessageEvent
{
    [JsonName("Error")]
    public LocalizableText? Error { get; set; }
}
