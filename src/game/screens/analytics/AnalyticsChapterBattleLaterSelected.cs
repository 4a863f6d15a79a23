namespace vantrel.analytics;

/// <summary>The player puts a night off.</summary>
/// <param name="eventType">"IntroPrompt" before the match, "DefeatPrompt" after one that was lost.</param>
public sealed class AnalyticsChapterBattleLaterSelected(string eventType) : SessionAnalyticsData
{
    [JsonName("eventType")]
    public string EventType => eventType;

    public override string UrlEndPoint => "chapterBattleData";
}
