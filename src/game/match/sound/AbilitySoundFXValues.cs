namespace vantrel.match.sound;

/// <summary>The sounds of an ability that takes effect, by name; none where the name is empty.</summary>
public sealed class AbilitySoundFXValues
{
    [JsonName("sourceSound")]
    public string? SourceSound { get; set; }

    [JsonName("projectileSound")]
    public string? ProjectileSound { get; set; }

    [JsonName("resolutionSound")]
    public string? ResolutionSound { get; set; }
}
