namespace vrk.core.settings.serverSettings.save;

/// <summary>Returns a setting to its default.</summary>
public sealed class DeleteOne(int key) : SaveRequest
{
    public override void ApplyTo(IDictionary<int, int> settings) => settings.Remove(key);
}
