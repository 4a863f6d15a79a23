using vrk.core.data;
using vrk.core.ui;

namespace vantrel.ui.selection;

/// <summary>Lets a control be used only while something is selected.</summary>
public sealed class SelectedDataSelectableValidator : VersionedSubscriber<SelectedData>, ISelectableValidatorWithTooltip
{
    /// <summary>The key of the text that says what to select; empty for none.</summary>
    [Authored]
    private string noSelectedDataTooltipKey = "";

    private LocalizableText? noSelectedDataToolTip;
    private bool isValid;

    public bool Validate => isValid;

    public LocalizableText? DisabledTooltip =>
        noSelectedDataTooltipKey.Length > 0 ? noSelectedDataToolTip ??= new LocalizableText(noSelectedDataTooltipKey) : null;

    public bool enabled => Enabled;

    protected override void dirtyUpdate() => isValid = Model!.Selected is not null;
}
