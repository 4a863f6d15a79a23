using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>The player has already chosen a fighter, and whom it fights. The next offer begins with them.</summary>
public sealed class InitialCombatant : EffectMessage
{
    [JsonName("fighter")]
    public EntityID? Fighter { get; set; }

    [JsonName("opponent")]
    public EntityID? Opponent { get; set; }
}
