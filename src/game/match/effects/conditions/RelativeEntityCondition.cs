/*
 * Runs a subclass's check on an entity and on the relatives that the authored flags pick. Applies
 * asks the entity itself, its parent, its attached cards and its abilities in this order, and the
 * first that passes settles it.
 */
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>One that holds as soon as it does for one of those that belong to a card or player.</summary>
public abstract class RelativeEntityCondition : EffectCondition
{
    [Authored]
    private EntityRelation relatives = EntityRelation.Self;

    public sealed override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) =>
        (relatives.HasFlag(EntityRelation.Self) && applies(entity))
        || (relatives.HasFlag(EntityRelation.Parent) && entity.Parent is { } parent && applies(parent))
        || (relatives.HasFlag(EntityRelation.CardAttachments) && (EntityUtil.IsCard(entity) || EntityUtil.IsPlayer(entity)) && anyChild(entity, areCards: true))
        || (relatives.HasFlag(EntityRelation.Abilities) && anyChild(entity, areCards: false));

    protected abstract bool applies(EntityComponent entity);

    private bool anyChild(EntityComponent entity, bool areCards)
    {
        for (var i = 0; i < entity.Children.Count; i++)
        {
            var child = entity.Children[i];

            // Only direct children are asked, so an ability of an attached card isn't reached from
            // the unit that carries the card.
            if ((areCards ? EntityUtil.IsCard(child) : EntityUtil.IsAbility(child)) && applies(child))
            {
                return true;
            }
        }

        return false;
    }
}
