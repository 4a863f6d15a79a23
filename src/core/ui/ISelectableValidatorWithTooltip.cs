namespace vrk.core.ui;

public interface ISelectableValidatorWithTooltip : ISelectableValidator
{
    /// <summary>Tells the player why the control cannot be used; null for nothing.</summary>
    LocalizableText? DisabledTooltip { get; }
}
