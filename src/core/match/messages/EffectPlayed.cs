/*
 * Wraps an effect, which MessageCommands.Create unwraps, lending it this message's GameID if it
 * has none.
 */
namespace vrk.core.match.messages;

/// <summary>Something to be shown.</summary>
public sealed class EffectPlayed : GameMessage
{
    [JsonName("effectMessage")]
    public EffectMessage? EffectMessage { get; set; }

    public override string ToString() => $"[EffectPlayed] EffectMessage: {EffectMessage}";
}
