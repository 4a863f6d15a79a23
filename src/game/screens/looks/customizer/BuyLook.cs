using vantrel.prompts;
using vantrel.prompts.offers;
using vantrel.store;
using vrk.core.collection;
using vrk.engine.ui;

namespace vantrel.looks.customizer;

/// <summary>Shows what the store says of the look that the player looks at.</summary>
public sealed class BuyLook : Subscriber
{
    private ConfirmPurchasePrompt? open;

    public void Show()
    {
        if (Data is { } look)
        {
            open = new ConfirmPurchasePrompt(look);
            CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, open));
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

/// <summary>Begins with one of several tabs.</summary>
public sealed class BeginAt : Component
{
    [Authored]
    private Toggle toggle = null!;

    protected override void OnStarted() => toggle.IsOn = true;
}
