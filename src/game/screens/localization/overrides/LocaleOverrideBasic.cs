namespace vantrel.localization.overrides;

/// <summary>Changes a scene for players of some languages as soon as it is there.</summary>
public class LocaleOverrideBasic : Component
{
    [Authored]
    private List<LocaleOverride> overrides = [];

    protected override void OnStarted() => LocaleOverrides.Invoke(overrides);
}
