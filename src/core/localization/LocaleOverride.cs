namespace vrk.core.localization;

/// <summary>What happens for players of one language.</summary>
public sealed class LocaleOverride
{
    [Authored]
    public TextLocalization.Locale OverrideOption { get; private set; }

    [Authored]
    public SceneEvent OverrideEvent { get; private set; } = new();

    /// <summary>Raises the event of the first one for the player's language.</summary>
    /// <returns>False if there is none.</returns>
    internal static bool Invoke(List<LocaleOverride> overrides)
    {
        var known = overrides.Find(static each => each.OverrideOption == TextLocalization.CurrentLocale);
        known?.OverrideEvent.Invoke();
        return known is not null;
    }
}

/// <summary>Changes a scene for players of some languages as soon as it is there.</summary>
public class LocaleOverrideBasic : Component
{
    [Authored]
    private List<LocaleOverride> overrides = [];

    protected override void OnStarted() => LocaleOverride.Invoke(overrides);
}

/// <summary>Removes what some languages do without.</summary>
public sealed class LocaleOverrideDestroyObject : LocaleOverrideBasic
{
    public void DestroyObject(SceneObject unwanted) => unwanted.Destroy();
}

/// <summary>Has a button do something else for players of some languages.</summary>
public sealed class LocaleOverrideButtonClick : Component
{
    [Authored]
    private List<LocaleOverride> overrides = [];

    [Authored]
    private SceneEvent defaultEvent = new();

    public void Invoke()
    {
        if (!LocaleOverride.Invoke(overrides))
        {
            defaultEvent.Invoke();
        }
    }
}
