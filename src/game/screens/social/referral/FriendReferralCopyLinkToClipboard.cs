using vantrel.notices;
using vantrel.preferences;
using vrk.core.account;
using vrk.core.device;

namespace vantrel.social.referral;

/// <summary>Copies the address at which somebody registers as the player's friend.</summary>
public sealed class FriendReferralCopyLinkToClipboard : Component
{
    public void Event_CopyLink()
    {
        Clipboard.SetText($"{Prefs.Instance.ReferralURL.Get().Get()}{AccountProvider.Find().Account.AccountID} ");
        Toaster.Tell("referral.link.copied");
    }
}
