namespace vantrel.analytics;

/// <summary>What the player made of the question whether they rate the game.</summary>
/// <param name="choice">"RateNever", "RateLater" or "RateNow".</param>
public sealed class AnalyticsAppRatingChoice(string choice) : SessionAnalyticsData
{
    [JsonName("choice")]
    public string Choice => choice;

    public override string UrlEndPoint => "rateThisAppChoice";
}
