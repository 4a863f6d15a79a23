namespace vantrel.tournaments.records;

/// <summary>One way to pay.</summary>
public sealed class AsyncTournamentEntryFee
{
    /// <summary>The name of a currency.</summary>
    [JsonName("Currency")]
    public string Currency { get; set; } = "";

    [JsonName("amount")]
    public int amount { get; set; }
}
