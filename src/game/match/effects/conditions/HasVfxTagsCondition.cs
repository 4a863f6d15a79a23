using vantrel.cards.archetypes;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether the server wants something shown of it.</summary>
public sealed class HasVfxTagsCondition : RelativeEntityCondition
{
    [Authored]
    private string[] requiredTags = [];

    /// <summary>Whether one of the tags is enough.</summary>
    [Authored]
    private bool any;

    protected override bool applies(EntityComponent entity)
    {
        if (entity.GetAttribute(VantrelAttributes.VfxTags).Value is not { Length: > 0 } tags)
        {
            return false;
        }

        foreach (var required in requiredTags)
        {
            if (tags.Contains(required) == any)
            {
                return any;
            }
        }

        return !any;
    }
}
