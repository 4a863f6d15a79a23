namespace vantrel.analytics;

/// <summary>A new player has come a step further.</summary>
/// <param name="actionCode">Where they are, and what happened.</param>
/// <param name="additionalFields">What else there is to say of it.</param>
public sealed class OnboardingAnalyticsData(int actionCode, Dictionary<string, string>? additionalFields) : SessionAnalyticsData
{
    [JsonName("actionCode")]
    public int ActionCode => actionCode;

    [JsonName("additionalFields")]
    public Dictionary<string, string>? AdditionalFields => additionalFields;

    public override string UrlEndPoint => "onboarding";
}
