using vrk.core.account;

namespace vrk.core.settings.serverSettings.save;

/// <summary>A change of an account's settings that the game server has to confirm.</summary>
public abstract class SaveRequest : ISaveSettingRequest
{
    public bool Completed { get; private set; }

    public bool Success { get; private set; }

    /// <summary>Whose settings are meant; null for those of the first account that signs in.</summary>
    public AccountID? AccountID { get; internal set; }

    public abstract void ApplyTo(IDictionary<int, int> settings);

    public void Complete(bool success) => (Completed, Success) = (true, success);
}
