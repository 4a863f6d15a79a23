namespace vantrel.match.start;

/// <summary>The player can't have the match of a tournament.</summary>
public sealed class StartTournamentV2GameError : NetworkMessageEvent
{
    [JsonName("error")]
    public LocalizableText? Reason { get; set; }
}
