using vantrel.preferences;
using vantrel.profile;

namespace vantrel.login.account;

/// <summary>
/// Reminds guests that they can register, and all others of the mail with which they confirm their address. It goes once they have done
/// something about it.
/// </summary>
public sealed class ShowRegistrationNag : AccountStateBehaviour
{
    [Authored]
    private SceneObject nag = null!;

    protected override void show() =>
        nag.SetActive((account.IsNonVrkAccount() || !account.IsEmailVerified()) && !Prefs.Instance.HasDismissedRegistrationNag.Get());
}
