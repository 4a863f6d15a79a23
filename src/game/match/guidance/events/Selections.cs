using vrk.core.archetypes;
using vrk.core.match;

namespace vantrel.match.guidance.events;

/// <summary>The player begins to do something with a card, a unit or a player.</summary>
public sealed class SelectionStepOne : ClientEvent
{
    /// <summary>Null if <see cref="EntityID"/> says who is meant.</summary>
    [JsonName("archetypeID")]
    public ArchetypeID? ArchetypeID { get; set; }

    /// <summary>Null for any.</summary>
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    /// <summary>Whether all others are meant.</summary>
    [JsonName("isReverse")]
    public bool IsReverse { get; set; }

    public override string ToString() => $"SelectionStepOne(archetypeID={ArchetypeID}, entityID={EntityID}, isReverse={IsReverse})";
}

/// <summary>The player chooses a target that isn't one of these.</summary>
public sealed class SelectionStepTwo : ClientEvent
{
    /// <summary>Of whatever is aimed at the target; null for any.</summary>
    [JsonName("archetypeID")]
    public ArchetypeID? ArchetypeID { get; set; }

    [JsonName("invalidTargets")]
    public ArchetypeID[] InvalidTargets { get; set; } = [];

    [JsonName("invalidEntityIDs")]
    public EntityID[] InvalidEntityIDs { get; set; } = [];

    /// <summary>Whether the player chooses one of them.</summary>
    [JsonName("isReverse")]
    public bool IsReverse { get; set; }

    public override string ToString() =>
        $"SelectionStepTwo(archetypeID={ArchetypeID}, invalidTargets=[{string.Join<ArchetypeID>(',', InvalidTargets)}], "
        + $"invalidEntities=[{string.Join<EntityID>(',', InvalidEntityIDs)}], isReverse={IsReverse})";
}

/// <summary>The player declares an attacker or a blocker.</summary>
public sealed class CombatSelectionStepOne : ClientEvent
{
    [JsonName("archetypeID")]
    public ArchetypeID? ArchetypeID { get; set; }
}

/// <summary>The player takes an attacker or a blocker back.</summary>
public sealed class CombatUnselectionStepOne : ClientEvent
{
    [JsonName("archetypeID")]
    public ArchetypeID? ArchetypeID { get; set; }
}
