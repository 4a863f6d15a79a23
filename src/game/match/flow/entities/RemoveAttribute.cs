/*
 * Takes an attribute off an entity of the shown match. When it is DeathInfoAttr, the
 * DeathPredictor is told afterwards, so that it reconciles the entity's death with the attribute
 * already gone; without the entity or a predictor that step is skipped.
 */
using vantrel.cards.archetypes;
using vantrel.match.combat;
using vantrel.match.state;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.flow.entities;

/// <summary>Something no longer has an attribute.</summary>
[method: MessageCommandConstructor(IsOverride = true)]
public sealed class RemoveAttribute(AttributeRemoved message) : EntityCommand
{
    protected override void apply(VantrelEntities match)
    {
        match.RemoveAttribute(message.EntityID!, message.AttributeName);

        // It doesn't die after all.
        if (message.AttributeName?.Key == VantrelAttributes.DeathInfoAttr.Key
            && match.Find(message.EntityID) is { } entity
            && Finder.TryFind(out DeathPredictor? deaths))
        {
            deaths.ReconcileDeath(entity);
        }
    }
}
