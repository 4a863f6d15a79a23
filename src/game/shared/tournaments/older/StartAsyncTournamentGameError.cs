namespace vantrel.tournaments.older;

/// <summary>The player can't have the match of a run.</summary>
public sealed class StartAsyncTournamentGameError : NetworkMessageEvent, IAsyncTournamentError
{
    [JsonName("error")]
    public LocalizableText? Error { get; set; }
}
