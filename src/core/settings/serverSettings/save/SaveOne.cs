namespace vrk.core.settings.serverSettings.save;

public sealed class SaveOne(int key, int value) : SaveRequest
{
    public override void ApplyTo(IDictionary<int, int> settings) => settings[key] = value;
}
