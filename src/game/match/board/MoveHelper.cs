using vantrel.cards;
using vantrel.match.combat;
using vantrel.match.prefabs;
using vantrel.match.views;
using vantrel.prefabs;
using vrk.core.data;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.board;

/// <summary>Has piles close up when a card leaves them, and make room for one that comes.</summary>
public static class MoveHelper
{
    /// <param name="parent">The pile.</param>
    /// <param name="excluded">The card that has its own movement.</param>
    /// <param name="initial">Where everything was before.</param>
    public static void CreateSecondary(EntityComponent parent, EntityComponent excluded, Dictionary<DataComposition, VisibilityConfiguration> initial)
    {
        // Nobody sees how the cards of these lie.
        if (EntityUtil.AreaOf(parent) is EntityUtil.DECK or EntityUtil.DISCARD)
        {
            return;
        }

        var predictor = Finder.FindOrThrow<DeathPredictor>();
        var context = new PrefabContext().WithTags("Secondary");

        foreach (var child in parent.Children)
        {
            if (child == excluded || predictor.IsWaitingForReconcile(child) || (child.Introduced && !CardUtil.IsCard(child)))
            {
                continue;
            }

            if (!initial.TryGetValue(child.Composition!, out var start))
            {
                Log.Warning($"Tried to move [{child.EntityID}] '{child.TryGetOne<NameData>()?.Name}', but we didn't know where it started from");
            }
            else if (start.Show && start is not VantrelConfiguration { MotionData.AtRest: false })
            {
                // One that is still on its way ends it where there is room for it.
                move(child, context, initial);
            }
        }
    }

    private static void move(EntityComponent card, PrefabContext context, Dictionary<DataComposition, VisibilityConfiguration> initial)
    {
        if (context.GetEffectInstance() is var effect && effect.Exists())
        {
            effect.Initialize(initial, [card.Composition!]);

            if (Finder.TryFind(out SlidingCards? sliding))
            {
                sliding.Note(card, initial[card.Composition!].Transform.position, effect);
            }
        }
        else
        {
            Log.Error($"No secondary animation for context: {context}");
        }
    }
}
