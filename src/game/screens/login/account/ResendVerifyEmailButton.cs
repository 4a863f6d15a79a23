using vantrel.preferences;
using vantrel.profile;

namespace vantrel.login.account;

/// <summary>For a button with which players get the mail again that confirms their address. It is there while they need it.</summary>
public sealed class ResendVerifyEmailButton : AccountStateBehaviour
{
    [Authored]
    private SceneObject button = null!;

    public void Event_OnClick() => CommandUtil.Execute(new ResendVerifyEmailCommand(account.AccountID));

    protected override void show() =>
        button.SetActive(!account.IsNonVrkAccount() && !account.IsEmailVerified() && !Prefs.Instance.HasDismissedRegistrationNag.Get());
}
