using vantrel.navigation;
using vantrel.prompts;
using vantrel.prompts.offers;
using vantrel.store;
using vrk.core.collection;

namespace vantrel.looks.customizer;

/// <summary>Shows what the store says of the look that the player looks at.</summary>
public sealed class BuyLook : Subscriber
{
    private ConfirmPurchasePrompt? open;

    public void Show()
    {
        if (ScreenFeature.IsClosed(VtrScenes.Store))
        {
            CommandUtil.Execute(ScreenFeature.TellClosed());
        }
        else if (Data is { } look)
        {
            open = new ConfirmPurchasePrompt(look);
            CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Scene, open));
        }
    }

    /// <summary>Once it is theirs, players go on at the table.</summary>
    protected override void update()
    {
        if (open is { Resolved: false } && Collection.Find().GetTotalCount(open.PromptData.GetOne<ProductData>().ArchetypeID) > 0)
        {
            open.Dismiss();
        }
    }
}
