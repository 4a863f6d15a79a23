using vantrel.match.sound;
using vrk.core.match;

namespace vantrel.match.messages;

/// <summary>What is seen and heard of an ability between a card and another one. Names are empty for nothing.</summary>
public sealed class PlaymatEffect
{
    [JsonName("source")]
    public EntityID? Source { get; set; }

    [JsonName("target")]
    public EntityID? Target { get; set; }

    [JsonName("sourceEffect")]
    public string? SourceEffect { get; set; }

    [JsonName("projectileEffect")]
    public string? ProjectileEffect { get; set; }

    [JsonName("targetEffect")]
    public string? TargetEffect { get; set; }

    [JsonName("soundEffects")]
    public AbilitySoundFXValues? SoundEffects { get; set; }
}
