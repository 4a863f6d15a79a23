namespace vrk.core.settings.prefs;

/// <summary>Preferences are saved as soon as the call returns.</summary>
public sealed class SaveRequest : ISaveSettingRequest
{
    internal static readonly SaveRequest Done = new();

    public bool Completed => true;

    public bool Success => true;
}
