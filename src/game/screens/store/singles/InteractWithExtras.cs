using vrk.engine.ui;

namespace vantrel.store.singles;

/// <summary>Lets the button on its object be used while there is anything to sell.</summary>
public sealed class InteractWithExtras : Component
{
    private Button button = null!;
    private SellAllDataProvider sellData = null!;

    protected override void OnStarted()
    {
        button = this.GetComponentOrThrow<Button>();
        sellData = Finder.FindOrThrow<SellAllDataProvider>();
    }

    protected override void OnFrame()
    {
        if (button.Interactable != sellData.AnyToSell)
        {
            button.Interactable = sellData.AnyToSell;
        }
    }
}
