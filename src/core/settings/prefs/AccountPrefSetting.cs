namespace vrk.core.settings.prefs;

/// <summary>
/// A setting on this device that each account has for itself. It follows the player's account without being told. While
/// nobody is signed in it can be neither read nor changed.
/// </summary>
public sealed class AccountPrefSetting<T>(string key, T defaultValue, StoredForm<T> form, IAccountPrefFormatter accountPrefFormatter)
    : PrefSetting<T>(key, defaultValue, form)
{
    protected override ulong keyVersion => accountPrefFormatter.Initialized ? accountPrefFormatter.Version : 0;

    public override T Get()
    {
        assertAccount();
        return base.Get();
    }

    public override void SetWithoutSave(T value)
    {
        assertAccount();
        base.SetWithoutSave(value);
    }

    public override void DeleteWithoutSave()
    {
        assertAccount();
        base.DeleteWithoutSave();
    }

    protected override string formKey() => accountPrefFormatter.AccountPrefKey(key);

    private void assertAccount()
    {
        if (!accountPrefFormatter.Initialized)
        {
            throw new InvalidOperationException("Account Preference cannot be accessed until Account exists.");
        }
    }
}
