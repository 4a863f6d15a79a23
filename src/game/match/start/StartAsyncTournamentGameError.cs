namespace vantrel.match.start;

/// <summary>The player can't have the match of a tournament in which everybody plays when he likes.</summary>
public sealed class StartAsyncTournamentGameError : NetworkMessageEvent
{
    [JsonName("error")]
    public LocalizableText? Error { get; set; }
}
