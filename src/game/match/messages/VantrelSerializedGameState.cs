using vrk.core.account;
using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <inheritdoc/>
public sealed class VantrelSerializedGameState : SerializedGameState
{
    /// <summary>Whom each attacker attacks.</summary>
    [JsonName("currentAttackMap")]
    public Dictionary<EntityID, List<EntityID>> CurrentAttackMap { get; set; } = [];

    /// <summary>What waits on the stack, from the bottom.</summary>
    [JsonName("currentStackVFX")]
    public OrderedDictionary<StackID, StackVFXInstance> CurrentStackVFX { get; set; } = [];

    /// <summary>The name of a <see cref="vantrel.cards.CombatEffectType"/> that all attacks have; empty for plain ones.</summary>
    [JsonName("attackType")]
    public string? AttackType { get; set; }

    /// <summary>How often each player has taken a new hand.</summary>
    [JsonName("mulliganMap")]
    public Dictionary<AccountID, int> MulliganMap { get; set; } = [];

    [JsonName("adminObserver")]
    public bool IsAdminObserving { get; set; }
}
