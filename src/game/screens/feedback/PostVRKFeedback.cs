using vantrel.preferences;
using vrk.core.networking;

namespace vantrel.feedback;

/// <summary>Sends what a player has written.</summary>
public sealed class PostVRKFeedback(FeedbackData data) : SubmitWWWPostingJSON(
    Prefs.Instance.NotificationURL.Get().Get() + "submitfeedback?client=Vantrel",
    data,
    new Dictionary<string, string> { ["X-API-Key"] = Prefs.Instance.FeedbackNotificationAPIKey.Get().Get() });
