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
        if (message.AttributeName is { } attribute)
        {
            match.RemoveAttribute(message.EntityID!, attribute);

            // It doesn't die after all.
            if (attribute.Key == VantrelAttributes.DeathInfoAttr.Key
                && match.Find(message.EntityID) is { } entity
                && Finder.TryFind(out DeathPredictor? deaths))
            {
                deaths.ReconcileDeath(entity);
            }
        }
    }
}
