namespace vantrel.sound;

/// <summary>The sounds of a card, by the name of their audio item.</summary>
public sealed class SoundFXValues
{
    [JsonName("ComeIntoPlay")]
    public string? ComeIntoPlay { get; set; }

    [JsonName("OnHit")]
    public string? OnHit { get; set; }

    [JsonName("OnAttack")]
    public string? OnAttack { get; set; }

    [JsonName("OnDeath")]
    public string? OnDeath { get; set; }

    [JsonName("OnDraw")]
    public string? OnDraw { get; set; }
}
