using vantrel.match.messages;
using vantrel.match.sound;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.state;

/// <summary>A spell or an ability that waits to happen.</summary>
public sealed class StackEntry
{
    /// <param name="id">Its name.</param>
    /// <param name="source">Whose ability it is.</param>
    /// <param name="targets">One list for each of its parts.</param>
    /// <param name="effects">What is seen of each part, as far as there is something for it.</param>
    /// <param name="soundFx">What is heard of each part, likewise.</param>
    /// <param name="targetAmounts">What happens to each target.</param>
    public StackEntry(
        StackID id,
        EntityID source,
        IEnumerable<IEnumerable<EntityID>> targets,
        IReadOnlyList<AbilityStackEffects?>? effects,
        IReadOnlyList<AbilitySoundFXValues?>? soundFx,
        IReadOnlyDictionary<EntityID, List<BaseAttribute>>? targetAmounts)
    {
        StackID = id;
        Modify(source, targets, effects, soundFx, targetAmounts);
    }

    public StackID StackID { get; }

    public EntityID Source { get; private set; } = null!;

    public IReadOnlyList<TargetedAbility> TargetedAbilities { get; private set; } = [];

    /// <summary>Those of all its parts, some perhaps more than once.</summary>
    public List<EntityID> Targets => [.. TargetedAbilities.SelectMany(static ability => ability.Targets)];

    /// <summary>Replaces all but the name. The stack doesn't count this as a change.</summary>
    public void Modify(
        EntityID source,
        IEnumerable<IEnumerable<EntityID>> targets,
        IReadOnlyList<AbilityStackEffects?>? effects,
        IReadOnlyList<AbilitySoundFXValues?>? soundFx,
        IReadOnlyDictionary<EntityID, List<BaseAttribute>>? amounts)
    {
        Source = source;
        TargetedAbilities =
        [
            .. targets.Select((group, i) => new TargetedAbility([.. group], effects?.ElementAtOrDefault(i), soundFx?.ElementAtOrDefault(i), amounts)),
        ];
    }

    /// <summary>Whether any of its parts is aimed at the entity.</summary>
    public bool Targeting(EntityID entity) => TargetedAbilities.Any(ability => ability.Targets.Contains(entity));
}
