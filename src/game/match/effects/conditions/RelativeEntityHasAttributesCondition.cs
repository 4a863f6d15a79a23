/*
 * Checks one entity against the authored attribute values, while the base class chooses which
 * entities are asked.
 */
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether its attributes have these values, all of them or one.</summary>
public sealed class RelativeEntityHasAttributesCondition : RelativeEntityCondition
{
    [Authored]
    private AttributeKeyValue[] attributes = [];

    [Authored]
    private bool anyAttribute;

    protected override bool applies(EntityComponent entity)
    {
        foreach (var attribute in attributes)
        {
            // The first match settles it with true if one is enough, the first mismatch with false
            // if all are needed.
            if (attribute.Matches(entity) == anyAttribute)
            {
                return anyAttribute;
            }
        }

        // An empty list holds in both modes.
        return !anyAttribute || attributes.Length == 0;
    }
}
