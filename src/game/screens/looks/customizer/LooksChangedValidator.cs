using vrk.core.ui;
using static vantrel.looks.customizer.PlaymatCustomizerController;

namespace vantrel.looks.customizer;

/// <summary>Lets the player save only what is another choice than the one that is saved, and says that nothing else is left to do.</summary>
public sealed class LooksChangedValidator : Component, ISelectableValidatorWithTooltip
{
    [Authored]
    private PlaymatCustomizerController controller = null!;

    public LocalizableText DisabledTooltip { get; } = new("looks.taken");

    public bool Validate => controller.IsDifferent;

    public bool enabled => Enabled;
}
