namespace vantrel.localization.overrides;

/// <summary>Has a button do something else for players of some languages.</summary>
public sealed class LocaleOverrideButtonClick : Component
{
    [Authored]
    private List<LocaleOverride> overrides = [];

    [Authored]
    private SceneEvent defaultEvent = new();

    public void Invoke()
    {
        if (!LocaleOverrides.Invoke(overrides))
        {
            defaultEvent.Invoke();
        }
    }
}
