using vantrel.profile;
using vrk.core.account;

namespace vantrel.social.friends;

/// <summary>The player themselves, under the name that they have now.</summary>
public sealed class LocalPlayer(AccountProvider accountProvider, Presence status) : Friend("", accountProvider.Account.AccountID, status)
{
    public override string Screenname => accountProvider.Initialized ? accountProvider.Account.TryGetOne<ScreenNameData>()?.ScreenName ?? "" : "";
}
