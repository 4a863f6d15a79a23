using System.Runtime.CompilerServices;

namespace vrk.core.settings.prefs;

/// <summary>What the settings on this device have in common.</summary>
public static class SimpleSettings
{
    private static readonly PerGame<StrongBox<IAccountPrefFormatter?>> formatter = new(static () => new());

    /// <summary>
    /// Whom settings that belong to an account follow, if they are made from now on: the scene's service of this kind, unless
    /// another one was set.
    /// </summary>
    public static IAccountPrefFormatter AccountPrefFormatter
    {
        get => formatter.Value.Value ??= Finder.TryFind<IAccountPrefFormatter>() ?? new AccountPrefFormatter();
        set => formatter.Value.Value = value;
    }
}
