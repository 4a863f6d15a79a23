using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>A rule: which effect everything has for which the conditions beside this component hold.</summary>
public sealed class EffectRegistryElement : Component
{
    private readonly List<EffectCondition> conditions = [];

    [Authored]
    public PersistedEffect Effect = null!;

    /// <summary>Whether nothing that is hidden has the effect, such as cards below others in a pile.</summary>
    [Authored]
    public bool OnlyOnVisible = true;

    /// <summary>
    /// Of the effects of one category only that of the highest priority is seen, of equal ones the last. Without one it is always seen.
    /// All that is hidden in one place counts as one thing.
    /// </summary>
    [Authored]
    public string StackingCategory = "";

    [Authored]
    public int StackingPriority;

    public bool Applies(EntityComponent entity, VantrelMatchConfiguration config)
    {
        foreach (var condition in conditions)
        {
            if (!condition.Applies(entity, config))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Whether another effect on the same thing is seen in place of this one.</summary>
    public bool YieldsTo(EffectRegistryElement later) =>
        StackingCategory.Length > 0 && StackingCategory == later.StackingCategory && StackingPriority <= later.StackingPriority;

    protected override void OnCreated() => Object.GetComponents(conditions);
}
