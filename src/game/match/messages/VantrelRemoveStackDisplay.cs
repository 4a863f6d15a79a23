using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>An ability waits no longer.</summary>
public sealed class VantrelRemoveStackDisplay : EffectMessage
{
    [JsonName("key")]
    public StackID? Key { get; set; }

    /// <summary>Whether nothing came of it.</summary>
    [JsonName("fizzle")]
    public bool Fizzle { get; set; }
}
