namespace vrk.core.ui.tooltips;

/// <summary>Says why the control on its object can't be used, in the words of the first validator beside it that refuses.</summary>
public sealed class ValidatedSelectableStringTooltipSource : TooltipSource
{
    private readonly List<ISelectableValidatorWithTooltip> validators = [];

    /// <summary>The key of the text where there is nothing else to say.</summary>
    [Authored]
    private string defaultTooltip = "";

    /// <summary>What it says while the control can be used.</summary>
    public LocalizableText? EnabledTooltip { get; set; }

    protected override void awake()
    {
        Object.GetComponents(validators);
        explainToKeys();
    }

    protected override object? getData()
    {
        if (IsUsable)
        {
            return EnabledTooltip?.DisplayText ?? L.LT(defaultTooltip);
        }

        foreach (var validator in validators)
        {
            if (!validator.Validate && validator.DisabledTooltip?.DisplayText is { Length: > 0 } reason)
            {
                return reason;
            }
        }

        return L.LT(defaultTooltip);
    }
}
