using vrk.core.ui;

namespace vrk.core.switchboard;

/// <summary>
/// Follows one feature. As a validator it lets the control on its object be used only while the feature is on.
/// </summary>
public abstract class FeatureBehaviour : VersionedView<FeatureSwitchboard>, ISelectableValidatorWithTooltip
{
    [Authored]
    public string Feature { get; set; } = "";

    /// <summary>The key of the text that says why a control is disabled.</summary>
    [Authored]
    private string disabledTooltipKey = "";

    public virtual LocalizableText? DisabledTooltip { get; private set; }

    /// <summary>Whether the feature is off.</summary>
    public bool Bulwarked => !Model.Exists() || !Model.GetStatus(Feature);

    public virtual bool Validate => !Bulwarked;

    public virtual bool enabled => Enabled;

    protected sealed override void OnStarted()
    {
        base.OnStarted();
        Feature = FeatureSwitchboard.NameOf(Feature);
        start();
        Model = Finder.FindOrThrow<FeatureSwitchboard>();
        DisabledTooltip = disabledTooltipKey.Length > 0 ? new LocalizableText(disabledTooltipKey) : null;
    }

    protected virtual void start()
    {
    }
}
