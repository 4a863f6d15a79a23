/*
 * Translates an entity into flags and holds if they share at least one with the authored mask.
 * Cards are recognised first, then players, then the playmat; what is left is judged by its area,
 * and one not listed gives None, which no mask matches.
 */
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether it is one of these things.</summary>
public sealed class EntityTypeCondition : RelativeEntityCondition
{
    [Authored]
    private EntityTypes validTypes = EntityTypes.Card;

    protected override bool applies(EntityComponent entity) => (validTypes & typesOf(entity)) != 0;

    /// <summary>
    /// An attached card gives 1 | 256 = 257, so a mask of Card or of Attachment finds it; an
    /// unattached one gives only 1.
    /// </summary>
    private static EntityTypes typesOf(EntityComponent entity) =>
        EntityUtil.IsCard(entity) ? EntityTypes.Card | (isAttached(entity) ? EntityTypes.Attachment : EntityTypes.None)
        : EntityUtil.IsPlayer(entity) ? EntityTypes.Player
        : entity.EntityName == EntityUtil.PlaymatClass ? EntityTypes.Playmat
        : EntityUtil.AreaOf(entity) switch
        {
            EntityUtil.DECK => EntityTypes.Deck,
            EntityUtil.DISCARD => EntityTypes.Discard,
            EntityUtil.FIELD => EntityTypes.Field,
            EntityUtil.HAND => EntityTypes.Hand,
            EntityUtil.POWERPILE => EntityTypes.ManaPile,
            EntityUtil.MARKET => EntityTypes.Market,
            _ => EntityTypes.None,
        };

    private static bool isAttached(EntityComponent card) => EntityUtil.IsCard(card.Parent) || EntityUtil.IsPlayer(card.Parent);
}
