namespace vantrel.analytics;

/// <summary>The player has sent off the form for a new account. The password isn't in it.</summary>
public sealed class AnalyticsSendRegistration(string username, string email, string language) : SessionAnalyticsData
{
    /// <summary>As the collector knows such forms. Offers are not wanted, since nobody asks about them.</summary>
    [JsonName("form")]
    public Dictionary<string, object> Form { get; } = new()
    {
        ["Username"] = username,
        ["Password"] = true,
        ["PasswordConfirmation"] = true,
        ["Email"] = email,
        ["EmailConfirmation"] = email,
        ["IsCoppaCompliant"] = true,
        ["CountryCode"] = "",
        ["Language"] = language,
        ["OptInOffers"] = false,
        ["SecurityQuestion"] = "",
        ["SecurityQuestionAnswer"] = "",
    };

    public override string UrlEndPoint => "sendRegistration";
}
