using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match.state;
using vantrel.prefabs;
using vrk.core.input.modules;
using vrk.core.match;
using vrk.core.pooling;
using vrk.core.rendering.animators;
using vrk.engine.ui;

namespace vantrel.match.prefabs;

/// <summary>What can be said of cards in a match, to choose the template of an effect or a movement.</summary>
public static class MatchContextExtensions
{
    private const int leastExpensive = 8;

    /// <summary>Says what a card or player is like, whose it is and where it lies. There is nothing to say of anything else.</summary>
    public static PrefabContext WithCardContext(this PrefabContext context, EntityComponent entity, AnimationMatchData match)
    {
        if (!CardUtil.IsCard(entity) && entity != match.Player1Entity && entity != match.Player2Entity)
        {
            return context;
        }

        using var tags = PooledList<string>.Get();
        describeKind(entity, tags);

        if (entity.TryGetOne(out EntityInPlayData? inPlay))
        {
            tags.Add(inPlay.ControllingPlayer == match.Player1Entity?.EntityID ? "Player1" : "Player2");
        }

        if (entity.TryGetOne(out CardCostData? cost) && cost.Cost >= leastExpensive)
        {
            tags.Add("Expensive");
        }

        if (entity.TryGetOne(out CardColorsData? colors))
        {
            tags.Add((colors.IsMultiColor ? Colors.MultiRune : colors.First).ToString());
        }

        tags.AddRange(entity.TryGetOne<CardStatusData>()?.CardStatuses ?? []);
        tags.AddRange(entity.TryGetOne<HangerData>()?.KeywordsAndGameTerms ?? []);
        describePlace(entity, match, tags);
        tags.AddRange(entity.GetAttribute(VantrelAttributes.VfxTags).Value ?? []);
        return context.WithTags(tags);
    }

    /// <param name="context">The situation.</param>
    /// <param name="source">The pile that a card leaves.</param>
    /// <param name="destination">The pile that it goes to.</param>
    /// <param name="entities">Those of the match.</param>
    /// <param name="positionInParent">Its place there, from 0 at the top; -1 for the last one.</param>
    /// <param name="parentSize">How many cards lie there.</param>
    public static PrefabContext WithMoveContext(
        this PrefabContext context,
        EntityComponent? source,
        EntityComponent? destination,
        VantrelEntities entities,
        int positionInParent,
        int parentSize) =>
        context.WithTags(
            $"MoveTo{destination.ToEntityName(entities)}",
            $"MoveFrom{source.ToEntityName(entities)}",
            positionInParent == 0 ? "ToTop" : positionInParent == -1 || positionInParent == parentSize ? "ToBottom" : "ToMiddle");

    /// <summary>Says what a card is like that its owner plays, from where, and what the rules make of that.</summary>
    public static PrefabContext WithPlayContext(this PrefabContext context, EntityComponent card, AnimationMatchData match)
    {
        context = context.WithTags($"PlayedFrom{card.Parent.ToEntityName(match.Entities!)}").WithCardContext(card, match);
        using var tags = PooledList<string>.Get();

        if (EventSystem.Current.UsesKeys())
        {
            tags.Add("Replay");
        }

        if (context.Tags.Contains("Ambush") && (match.CurrentPhase != Phases.MainPhase || match.ActiveSide != Player.Player1))
        {
            tags.Add("AmbushPlay");
        }

        if (context.Tags.Contains("KeywordH") && match.Player1Entity?.GetAttribute(VantrelAttributes.PledgeActive).Value == true)
        {
            tags.Add("PledgeActive");
        }

        if (context.Tags.Contains("KeywordN") && match.Player1Entity?.GetAttribute(VantrelAttributes.ContemplateActive).Value == true)
        {
            tags.Add("ContemplateActive");
        }

        return context.WithTags(tags);
    }

    /// <summary>Begins the effect that fits the situation best; its items are still to be set. Null if none does.</summary>
    public static RenderAnimator? GetEffectInstance(this PrefabContext context)
    {
        var templates = Finder.FindOrThrow<MatchPrefabLookup>();
        var effect = templates.GetAndInstantiatePrefab(context, context: templates);
        return effect.Exists() ? effect.GetComponent<RenderAnimator>() : null;
    }

    private static void describeKind(EntityComponent entity, List<string> tags)
    {
        if (entity.TryGetOne(out CardTypeData? type))
        {
            if (type.CardType is { } cardType)
            {
                tags.Add(cardType.ToString());
            }

            if (type.Rarity is { } rarity)
            {
                tags.Add(rarity.ToString());
            }

            tags.AddRange(type.SubTypes);

            if (type.IsPremium)
            {
                tags.Add("Premium");
            }

            if (type.CardType == CardTypes.Spell)
            {
                tags.Add(entity.TryGetOne<TargetingData>()?.IsArrow == true ? "Targeted" : "NonTargeted");
            }
        }

        if (entity.TryGetOne(out CardTextLookup? text))
        {
            for (var i = 0; i < text.Keywords.Count; i++)
            {
                tags.Add(text.Keywords[i]);
            }
        }
    }

    private static void describePlace(EntityComponent entity, AnimationMatchData match, List<string> tags)
    {
        if (entity.Parent is not { } parent)
        {
            return;
        }

        if (CardUtil.IsCard(parent))
        {
            tags.Add("IsAttachment");
            return;
        }

        tags.Add($"In{parent.ToEntityName(match.Entities!)}");

        if (parent.Children.Count > 0 && parent.Children[^1] == entity)
        {
            tags.Add("BottomOfPile");
        }
    }
}
