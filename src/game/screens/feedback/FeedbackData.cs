using vantrel.profile;
using vantrel.startup;
using vrk.core.account;
using vrk.core.application;
using vrk.core.device;

namespace vantrel.feedback;

/// <summary>What a player writes to the makers of the game, with who and where they are.</summary>
public sealed class FeedbackData(AccountComponent account)
{
    [JsonName("AccountID")]
    public string AccountID { get; } = account.AccountID.ToString();

    [JsonName("Email")]
    public string Email { get; } = account.Username;

    /// <summary>Where they want the answer; empty if they don't need one.</summary>
    [JsonName("ProvidedEmail")]
    public string ProvidedEmail { get; init; } = "";

    [JsonName("Text")]
    public string Text { get; init; } = "";

    [JsonName("ScreenName")]
    public string? ScreenName { get; } = account.TryGetOne<ScreenNameData>()?.ScreenName;

    [JsonName("ScreenNameID")]
    public string? ScreenNameID { get; } = account.TryGetOne<ScreenNameData>()?.ScreenNameId;

    [JsonName("Model")]
    public string Model { get; } = Engine.Current.Host.Machine.Facts.Model;

    [JsonName("OS")]
    public string OS { get; } = Engine.Current.Host.Machine.Facts.OperatingSystem;

    [JsonName("Version")]
    public string Version { get; } = VRKApplication.Description;

    [JsonName("DeviceID")]
    public string DeviceID { get; } = DeviceUniqueIdentifier.ID;

    [JsonName("FeedbackType")]
    public string FeedbackType { get; init; } = "Feedback";

    /// <summary>Whom they complain of, if they do.</summary>
    [JsonName("UserReported")]
    public string? UserReported { get; init; }
}
