/*
 * Carries one report about a reminder, which VantrelNotificationProvider builds with the account's
 * ID when it schedules, cancels or sees one opened.
 */
using vantrel.analytics;
using vrk.core.account;
using vrk.core.application;

namespace vantrel.notifications.reminders;

/// <summary>What has become of a reminder.</summary>
/// <param name="result">"Scheduled", "Canceled" or "Opened".</param>
public sealed class NotificationAnalytics(AccountID accountID, string result, int notificationID) : BaseAnalyticsData
{
    [JsonName("accountID")]
    public AccountID AccountID => accountID;

    [JsonName("result")]
    public string Result => result;

    /// <summary>
    /// The number of a NotificationID, such as 2 for SeasonEnd, or -1 when all are canceled at
    /// once.
    /// </summary>
    [JsonName("notificationID")]
    public int NotificationID => notificationID;

    [JsonName("deviceOS")]
    public string DeviceOS { get; } = VRKApplication.platform.ToString();

    public override string UrlEndPoint => "notifications";
}
