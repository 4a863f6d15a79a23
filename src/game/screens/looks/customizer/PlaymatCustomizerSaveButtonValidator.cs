using vrk.core.ui;
using static vantrel.looks.customizer.PlaymatCustomizerController;

namespace vantrel.looks.customizer;

/// <summary>Lets the player save only what they may, and says why not.</summary>
public sealed class PlaymatCustomizerSaveButtonValidator : Component, ISelectableValidatorWithTooltip
{
    [Authored]
    private PlaymatCustomizerController playmatCustomizerController = null!;

    private LocalizableText? disabledTooltip;

    public bool Validate => playmatCustomizerController.ValidateSave(out disabledTooltip);

    public LocalizableText? DisabledTooltip => disabledTooltip;

    public bool enabled => Enabled;
}
