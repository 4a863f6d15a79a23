using vantrel.preferences;
using vrk.core.account;
using vrk.platform;

namespace vantrel.login.account;

/// <summary>Follows the player's account, and what the account service says of it. While nobody is signed in there is nothing to follow.</summary>
public abstract class AccountStateBehaviour : Component
{
    private AccountProvider accounts = null!;
    private (AccountComponent Account, ulong Version, PlatformToken? Token, bool IsReminded) shown;

    protected AccountComponent account => shown.Account;

    protected override void OnCreated()
    {
        accounts = AccountProvider.Find();
        follow();
    }

    protected override void OnFrame() => follow();

    /// <summary>Something may have changed.</summary>
    protected abstract void show();

    private void follow()
    {
        // The session may have ended on the way to this screen.
        if (accounts.Initialized
            && (accounts.Account, accounts.Account.Version, PlatformProvider.Token, Prefs.Instance.HasDismissedRegistrationNag.Get()) is var now
            && now != shown)
        {
            shown = now;
            show();
        }
    }
}
