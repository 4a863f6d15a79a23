using vantrel.looks.tiers;
using vrk.engine.ui;
using static vantrel.looks.customizer.PlaymatCustomizerController;

namespace vantrel.looks.customizer;

/// <summary>Has the provider on its object show what stands on the player's table of one kind.</summary>
public sealed class ShownLook : Component
{
    [Authored]
    private PlaymatCustomizerController controller = null!;

    [Authored]
    private SelectionType kind;

    /// <summary>Shows another tier than the player has, while they look at that.</summary>
    [Authored]
    private InstantiateCosmeticPreviewItems? tiers;

    private SubscriptionProvider provider = null!;

    protected override void OnStarted() => provider = this.GetComponentOrThrow<SubscriptionProvider>();

    protected override void OnFrame()
    {
        var shown = controller.SelectedType == kind && tiers.Exists() && tiers.GetCurrentCosmeticData() is { } tier
            ? tier
            : controller.FindShown(kind)?.Composition;

        if (shown is not null && shown != provider.Data)
        {
            provider.Data = shown;
        }
    }
}
