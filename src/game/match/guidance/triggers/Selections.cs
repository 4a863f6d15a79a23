using vantrel.match.guidance.events;
using vrk.core.archetypes;
using vrk.core.match;

namespace vantrel.match.guidance.triggers;

/// <summary>The player begins to do something with a card, a unit or a player.</summary>
public sealed class SelectionStepOneTrigger(ArchetypeID? archetypeID, EntityID entityID) : ClientTrigger
{
    public override string ToString() => $"SelectionStepOneTrigger(archetypeID={archetypeID}, entityID={entityID})";

    protected override bool matches(ClientEvent awaited) =>
        awaited is SelectionStepOne step
        && step.IsReverse != (step.ArchetypeID is not null ? step.ArchetypeID == archetypeID : step.EntityID is null || step.EntityID == entityID);
}

/// <summary>The player chooses a target for what they have begun.</summary>
public sealed class VantrelSelectionStepTwoTrigger(ArchetypeID? sourceArchID, ArchetypeID? targetArchID, EntityID targetEntityID) : ClientTrigger
{
    public override string ToString() =>
        $"VantrelSelectionStepTwoTrigger(sourceArchetype={sourceArchID}, targetArch={targetArchID}, targetEntity={targetEntityID})";

    // What is said of one card holds for no other, whichever way round.
    protected override bool matches(ClientEvent awaited) =>
        awaited is SelectionStepTwo step
        && (step.ArchetypeID is null || step.ArchetypeID == sourceArchID)
        && step.IsReverse == (Array.IndexOf(step.InvalidTargets, targetArchID) >= 0 || Array.IndexOf(step.InvalidEntityIDs, targetEntityID) >= 0);
}

/// <summary>The player declares an attacker or a blocker.</summary>
public sealed class CombatSelectionStepOneTrigger(ArchetypeID archetypeID) : ClientTrigger
{
    protected override bool matches(ClientEvent awaited) => awaited is CombatSelectionStepOne step && step.ArchetypeID == archetypeID;
}

/// <summary>The player takes an attacker or a blocker back.</summary>
public sealed class CombatUnselectionStepOneTrigger(ArchetypeID archetypeID) : ClientTrigger
{
    protected override bool matches(ClientEvent awaited) => awaited is CombatUnselectionStepOne step && step.ArchetypeID == archetypeID;
}
