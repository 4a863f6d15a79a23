using System.Numerics;
using vrk.core.data;

namespace vantrel.store.purchases;

/// <summary>What stands on a screen in place of a prompt, with all about the product that the player has chosen. Its object is tagged as a service.</summary>
public sealed class ConfirmPurchaseDialog : Component
{
    [Authored]
    private SubscriptionProvider Provider = null!;

    /// <summary>Null while nothing is chosen.</summary>
    public DataComposition? Chosen => Provider.Object.ActiveSelf ? Provider.Data : null;

    /// <summary>Where it stands.</summary>
    public Vector3 Place => Provider.Transform.Position;

    public void Activate(DataComposition data)
    {
        Provider.Data = data;
        Provider.SetActive(true);
    }

    public void Deactivate() => Provider.SetActive(false);
}
