namespace vantrel.tournaments.messages;

/// <summary>The player can't have the match of a tournament.</summary>
public sealed class StartTournamentV2GameError : NetworkMessageEvent, ITournamentV2Error
{
    [JsonName("Reason")]
    public LocalizableText? Reason { get; set; }

    public LocalizableText? Error => Reason;
}
