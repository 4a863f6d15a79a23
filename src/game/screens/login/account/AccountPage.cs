using vantrel.preferences;
using vantrel.profile;
using vrk.core.account;
using vrk.engine.drawing;

namespace vantrel.login.account;

/// <summary>What the player can do with their account. A guest has other choices than one who has registered.</summary>
public sealed class AccountPage : Component
{
    [Authored]
    private Text username = null!;

    [Authored]
    private SceneObject forGuests = null!;

    [Authored]
    private SceneObject forRegistered = null!;

    /// <summary>Shows until the player has shown that the e-mail address is theirs.</summary>
    [Authored]
    private SceneObject verification = null!;

    private AccountComponent account = null!;

    public void Event_DeleteAccount() => CommandUtil.Execute(new DeleteAccountCommand());

    public void Event_ResendVerifyEmail() => CommandUtil.Execute(new ResendVerifyEmailCommand(account.AccountID));

    protected override void OnCreated() => account = AccountProvider.Find().Account;

    protected override void OnFrame()
    {
        var isGuest = account.IsNonVrkAccount();
        username.Value = isGuest ? "" : account.Username;
        forGuests.SetActive(isGuest);
        forRegistered.SetActive(!isGuest);
        verification.SetActive(!account.IsEmailVerified() && !Prefs.Instance.HasDismissedRegistrationNag.Get());
    }
}
