using vantrel.match.messages;
using vantrel.match.sound;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.state;

/// <summary>A part of what waits on the stack, with its own targets.</summary>
/// <param name="Targets">At whom it is aimed.</param>
/// <param name="Effects">What is seen of it; null for nothing.</param>
/// <param name="SoundEffects">What is heard of it.</param>
/// <param name="TargetAmounts">What happens to each target of the whole entry.</param>
public sealed record TargetedAbility(
    IReadOnlyList<EntityID> Targets,
    AbilityStackEffects? Effects,
    AbilitySoundFXValues? SoundEffects,
    IReadOnlyDictionary<EntityID, List<BaseAttribute>>? TargetAmounts);
