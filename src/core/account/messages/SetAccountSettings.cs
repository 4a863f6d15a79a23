namespace vrk.core.account.messages;

/// <summary>Replaces the settings that the server keeps for the account.</summary>
[VrkJsonMessage]
public sealed class SetAccountSettings(IReadOnlyDictionary<int, int> settings)
{
    [JsonName("settings")]
    public IReadOnlyDictionary<int, int> Settings => settings;
}
