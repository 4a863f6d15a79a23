namespace vantrel.tournaments.older;

/// <summary>The player can't have prizes.</summary>
public sealed class ClaimAsyncTournamentRewardError : NetworkMessageEvent, IAsyncTournamentError
{
    [JsonName("error")]
    public LocalizableText? Error { get; set; }
}
