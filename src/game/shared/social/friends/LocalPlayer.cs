using vantrel.profile;
using vrk.core.account;

namespace vantrel.social.friends;

/// <summary>The player himself, under the name that he has now.</summary>
public sealed class LocalPlayer(AccountProvider accountProvider, Presence status) : Friend("", accountProvider.Account.AccountID, status)
{
    public override string Screenname => accountProvider.Initialized ? accountProvider.Account.TryGetOne<ScreenNameData>()?.ScreenName ?? "" : "";
}
