using vantrel.cards.archetypes;
using vrk.core.account;
using vrk.core.services;

namespace vantrel.watermark;

/// <summary>Shows the watermark only to accounts that the server wants to have it. Without an account there is none.</summary>
public sealed class DisableWatermark : Component
{
    [Authored]
    private SceneObject objectToDisable = null!;

    private AccountComponent? account;
    private ulong version;

    protected override void OnFrame()
    {
        if (Finder.TryFind(out AccountProvider? accounts) && accounts.Initialized && (accounts.Account != account || accounts.Account.Version != version))
        {
            (account, version) = (accounts.Account, accounts.Account.Version);

            // It is made anew for another account.
            objectToDisable.SetActive(false);
            objectToDisable.SetActive(account.GetAttribute(VantrelAttributes.ViewWatermark).Value == true);
        }
    }
}
