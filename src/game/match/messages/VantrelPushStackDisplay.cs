using vantrel.match.sound;

namespace vantrel.match.messages;

/// <summary>An ability waits on the stack.</summary>
public sealed class VantrelPushStackDisplay : StackDisplay
{
    /// <summary>As the effects.</summary>
    [JsonName("soundEffects")]
    public AbilitySoundFXValues[]? SoundEffects { get; set; }
}
