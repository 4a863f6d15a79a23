namespace vrk.core.settings.serverSettings.save;

/// <summary>Changes these settings and leaves the others as they are. Of two values for one key the later counts.</summary>
public class SaveMany(IEnumerable<KeyValuePair<int, int>> pairs) : SaveRequest
{
    private readonly KeyValuePair<int, int>[] pairs = [.. pairs];

    public override void ApplyTo(IDictionary<int, int> settings)
    {
        foreach (var (key, value) in pairs)
        {
            settings[key] = value;
        }
    }
}
