namespace vrk.core.settings.prefs;

/// <summary>Gives the preferences of each account keys of their own. The version steps when the account may have changed.</summary>
public interface IAccountPrefFormatter : IVersionedModel
{
    /// <summary>Whether the account is known.</summary>
    bool Initialized { get; }

    string AccountPrefKey(string baseKey);
}
