namespace vantrel.localization.overrides;

/// <summary>What happens for players of one language.</summary>
public sealed class LocaleOverride
{
    [Authored]
    public TextLocalization.Locale OverrideOption { get; private set; }

    [Authored]
    public SceneEvent OverrideEvent { get; private set; } = new();
}
