namespace vrk.core.settings.cloudPrefs;

/// <summary>Reads the texts of <see cref="ICloudPrefData"/>.</summary>
public static class CloudDataText
{
    /// <summary>Text that is no JSON of the type is an error, so that nobody takes it for an absent one. Null is the latter.</summary>
    public static T? Read<T>(string text) =>
        JSON.TryDeserialize<T>(text, out var value) ? value : throw new FormatException("The text is no JSON.");
}
