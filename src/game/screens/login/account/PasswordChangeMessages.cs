using vrk.core.localization;

namespace vantrel.login.account;

/// <summary>The player's new password counts.</summary>
public sealed class PasswordChangeSuccessful : NetworkMessageEvent;

/// <summary>The player's password stays as it was.</summary>
public sealed class PasswordChangeFailed : NetworkMessageEvent
{
    [JsonName("reason")]
    public LocalizableText? FailureReason { get; set; }
}
