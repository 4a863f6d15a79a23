namespace vrk.core.settings.prefs;

/// <summary>What the settings on this device have in common.</summary>
public static class SimpleSettings
{
    private static readonly PerGame<Shared> shared = new(static () => new Shared());

    /// <summary>
    /// Whom settings that belong to an account follow, if they are made from now on: the scene's service of this kind, unless
    /// another one was set.
    /// </summary>
    public static IAccountPrefFormatter AccountPrefFormatter
    {
        get => shared.Value.Formatter ??= Finder.TryFind<IAccountPrefFormatter>() ?? new AccountPrefFormatter();
        set => shared.Value.Formatter = value;
    }

    private sealed class Shared
    {
        public IAccountPrefFormatter? Formatter;
    }
}
