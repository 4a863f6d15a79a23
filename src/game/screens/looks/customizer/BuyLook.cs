using vantrel.prompts;
using vantrel.prompts.offers;
using vrk.engine.ui;

namespace vantrel.looks.customizer;

/// <summary>Shows what the store says of the look that the player looks at.</summary>
public sealed class BuyLook : Subscriber
{
    public void Show()
    {
        if (Data is { } look)
        {
            CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new ConfirmPurchasePrompt(look)));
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
