using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Another phase of the turn has begun.</summary>
public sealed class PhaseChangeEffect : EffectMessage
{
    [JsonName("phase")]
    public string Phase { get; set; } = "";

    [JsonName("duration")]
    public int Duration { get; set; }
}
