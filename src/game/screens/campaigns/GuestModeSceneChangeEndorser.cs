using System.Collections;
using vantrel.login.account;
using vantrel.navigation;
using vantrel.profile;
using vrk.core.account;

namespace vantrel.campaigns;

/// <summary>Keeps guests on a screen until they have registered. Some try the game without that.</summary>
public sealed class GuestModeSceneChangeEndorser : SceneChangeHandler
{
    public static bool IsHeldBack =>
        AccountProvider.Find() is { Initialized: true, Account: var account } && account.IsGuest() && !PromptPlayerForRegistration.IsOptionalFor(account);

    protected override IEnumerator handle(SceneChangeRequest request)
    {
        if (IsHeldBack)
        {
            request.Deny();
        }

        yield break;
    }
}
