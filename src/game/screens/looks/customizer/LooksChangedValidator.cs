using vrk.core.ui;
using static vantrel.looks.customizer.PlaymatCustomizerController;

namespace vantrel.looks.customizer;

/// <summary>Lets the player save only what is another choice than the one that is saved.</summary>
public sealed class LooksChangedValidator : Component, ISelectableValidator
{
    [Authored]
    private PlaymatCustomizerController controller = null!;

    public bool Validate => controller.IsDifferent;

    public bool enabled => Enabled;
}
