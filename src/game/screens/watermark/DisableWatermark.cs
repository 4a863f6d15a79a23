using vantrel.cards.archetypes;
using vrk.core.account;

namespace vantrel.watermark;

/// <summary>Shows the watermark only to accounts that the server wants to have it. Without an account there is none.</summary>
public sealed class DisableWatermark : Component
{
    [Authored]
    private SceneObject objectToDisable = null!;

    protected override void OnFrame() => objectToDisable.SetActive(
        Finder.TryFind(out AccountProvider? accounts) && accounts.Initialized && accounts.Account.GetAttribute(VantrelAttributes.ViewWatermark).Value == true);
}
