using vrk.core.account;
using vrk.core.settings.serverSettings.save;

namespace vrk.core.settings;

/// <summary>
/// A value in memory that lasts as long as the same account plays. It returns to its default when another one connects.
/// </summary>
/// <param name="defaultValue">What it begins with.</param>
/// <param name="resetOnDisconnect">Whether it returns to the default when the same account connects again, too.</param>
public sealed class SessionSetting<T>(T defaultValue, bool resetOnDisconnect) : VersionedModel, IWritableSetting<T>
{
    private SessionProvider? session;

    /// <summary>Whose connection the value belongs to.</summary>
    private AccountID? lastAccountID;

    private bool useDefault = true;
    private T storedValue = default!;

    public static implicit operator T(SessionSetting<T> setting) => setting.Get();

    public T Get()
    {
        assertSession();
        return useDefault ? defaultValue : storedValue;
    }

    public ISaveSettingRequest Set(T value)
    {
        assertSession();

        if (useDefault || !EqualityComparer<T>.Default.Equals(value, storedValue))
        {
            (useDefault, storedValue) = (false, value);
            markDirty();
        }

        return SaveNoop.Done;
    }

    public ISaveSettingRequest Delete()
    {
        if (!useDefault)
        {
            useDefault = true;
            markDirty();
        }

        return SaveNoop.Done;
    }

    private void assertSession()
    {
        if (session.Exists())
        {
            return;
        }

        session = Finder.FindOrThrow<SessionProvider>();
        session.AddListener<SessionProvider.Connected>(updateAccountID);

        if (resetOnDisconnect)
        {
            session.AddListener<SessionProvider.Disconnected>(reset);
        }

        updateAccountID();
    }

    private void updateAccountID()
    {
        if (!session!.Initialized)
        {
            return;
        }

        var accountID = session.Session.Authentication?.Success?.Account?.AccountID;

        if (accountID != lastAccountID)
        {
            lastAccountID = accountID;
            Delete();
        }
    }

    /// <summary>The value can be read until the next connection, which finds another account then.</summary>
    private void reset() => lastAccountID = null;
}
