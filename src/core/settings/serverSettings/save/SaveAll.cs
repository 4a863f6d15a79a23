namespace vrk.core.settings.serverSettings.save;

/// <summary>Replaces all settings.</summary>
public sealed class SaveAll(IEnumerable<KeyValuePair<int, int>> pairs) : SaveMany(pairs)
{
    public override void ApplyTo(IDictionary<int, int> settings)
    {
        settings.Clear();
        base.ApplyTo(settings);
    }
}
