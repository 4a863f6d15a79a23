/*
 * Draws arrows between the entity pointed at and those related to it, working the relations out
 * afresh on each update. updateCards clears links, has addLinks fill it for that entity and the
 * cards attached to it, then uses one arrow for each link whose two ends are shown. Linked ids are
 * read from the entity itself, while bans are read from both players and matched by
 * addRestriction. Both kinds end in add, which moves the ends to their hosts and drops repeats.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match.combat;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.attributes;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.rendering;
using vrk.engine.drawing;

namespace vantrel.match.board;

/// <summary>
/// Joins the card that the player points at with those that it belongs to, and with whatever it keeps from being played or is kept from
/// being played by.
/// </summary>
public sealed class LinkedEntityRenderer : RenderRequester
{
    /// <summary>
    /// Grows to the largest number of arrows drawn at once; spare ones are switched off and used
    /// again.
    /// </summary>
    private readonly List<CombatArrow> lines = [];
    private readonly List<(EntityComponent From, EntityComponent To)> links = [];

    [Authored]
    private CombatArrow linkEffectObject = null!;

    private AnimationMatchData match = null!;
    private InputManager input = null!;

    public override int Layer => (int)MatchCardLayer.Zoom;

    protected override void start() => (match, input) = (AnimationMatchData.Find(), InputManager.Find());

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        links.Clear();

        if (match.Initialized && PointedEntity.Find(input) is { } focused)
        {
            addLinks(focused);
        }

        // Counts the arrows in use, not the links: if the second of three links has a hidden end,
        // arrows 0 and 1 are used and the rest are switched off.
        var shown = 0;

        foreach (var (from, to) in links)
        {
            if (cards.TryGetValue(from.Composition!, out var start) && start.Show && cards.TryGetValue(to.Composition!, out var end) && end.Show
                && Camera.Main is var camera && camera.Exists())
            {
                if (shown == lines.Count)
                {
                    lines.Add(linkEffectObject.Copy(Transform));
                }

                lines[shown].SetActive(true);
                lines[shown++].Point(camera, start.Transform.position, end.Transform.position);
            }
        }

        for (; shown < lines.Count; shown++)
        {
            lines[shown].SetActive(false);
        }
    }

    /// <summary>What is attached is seen at its host.</summary>
    private static EntityComponent hostOf(EntityComponent entity) =>
        CardUtil.IsCard(entity) && entity.Parent is { } host && (CardUtil.IsCard(host) || EntityUtil.IsPlayer(host)) ? host : entity;

    private void addLinks(EntityComponent entity)
    {
        foreach (var id in entity.GetAttribute(VantrelAttributes.LinkedCards).Value ?? [])
        {
            add(entity, match.Entities!.Find(id));
        }

        addRestrictions(entity, match.Player1Entity);
        addRestrictions(entity, match.Player2Entity);

        // Relations of an attached card are drawn too, and hostOf lets them end at its host.
        for (var i = 0; i < entity.Children.Count; i++)
        {
            if (CardUtil.IsCard(entity.Children[i]))
            {
                addLinks(entity.Children[i]);
            }
        }
    }

    /// <summary>What the player may not play.</summary>
    private void addRestrictions(EntityComponent entity, EntityComponent? player)
    {
        if (player?.GetAttribute(VantrelAttributes.CannotPlayArchetypes).Value is { } archetypes)
        {
            foreach (var (source, forbidden) in archetypes)
            {
                addRestriction(entity, player, source, card => forbidden.Contains(card.GetAttribute(VantrelAttributes.ArchID).Value), isForPlayer: false);
            }
        }

        foreach (var restriction in player?.GetAttribute(VantrelAttributes.CannotPlayRestrictions).Value ?? [])
        {
            if (restriction.Source is { } source)
            {
                addRestriction(entity, player!, source, card => AttributePredicateMatcher.MatchesAll(card, restriction.Predicates ?? []), isForPlayer: true);
            }
        }
    }

    private void addRestriction(EntityComponent entity, EntityComponent player, EntityID source, Predicate<EntityComponent> forbids, bool isForPlayer)
    {
        // The link runs from the source to what it bans, whichever end is pointed at. If S bans X
        // and Y, pointing at S asks for S to player, S to X and S to Y, while pointing at X asks
        // only for S to X.
        if (entity.EntityID == source)
        {
            add(entity, player);

            foreach (var (_, card) in match.Entities!.All)
            {
                if (isPlayable(card, player) && forbids(card))
                {
                    add(entity, card);
                }
            }
        }
        else if ((isForPlayer && entity == player) || (isPlayable(entity, player) && forbids(entity)))
        {
            add(match.Entities!.Find(source), entity);
        }
    }

    /// <summary>
    /// A card without EntityInPlayData counts as not in play, since null differs from true.
    /// </summary>
    private static bool isPlayable(EntityComponent card, EntityComponent player) =>
        card.Introduced && CardUtil.IsCard(card) && EntityUtil.ControlledBy(card, player) && card.Composition?.TryGetOne<EntityInPlayData>()?.InPlay != true;

    private void add(EntityComponent? from, EntityComponent? to)
    {
        // An id that finds nothing gives no link, and neither do a parent and its direct child.
        if (from is null || to is null || from.Parent == to || to.Parent == from)
        {
            return;
        }

        var link = (hostOf(from), hostOf(to));

        // Two cards attached to one unit both become that unit, so a link between them is dropped
        // here. Order counts: A to B and B to A are two links.
        if (link.Item1 != link.Item2 && !links.Contains(link))
        {
            links.Add(link);
        }
    }
}
