using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.matches.messages;
using vantrel.server.matches.state;
using vantrel.server.wire;

namespace vantrel.server.matches.telling;

/// <summary>
/// What one player has been told of a match. Every card that they may know has an identifier for them alone, which is forgotten once
/// the card goes where they can't see it: so no identifier ever tells them what became of it.
/// </summary>
internal sealed class Knowledge
{
    private const string classes = "com.brenholtcraft.vantrel.rules.entities.";
    private const string playable = classes + "Playable";
    private const string ability = classes + "AbilityDefinitionEntity";

    private readonly Dictionary<Entity, Thing> things = [];
    private readonly Dictionary<Guid, Entity> entities = [];
    private readonly Dictionary<(int Seat, Area Area), (Guid ID, int Count)> areas = [];
    private readonly HashSet<Entity> doomed = [];
    private readonly Thing playmat = new(Entity.None, -1);

    /// <param name="seesHands">Whether they see what both players hold.</param>
    public Knowledge(IReadOnlyList<Participant> players, bool seesHands = false)
    {
        (Players, SeesHands) = (players, seesHands);

        foreach (var seat in new[] { 0, 1 })
        {
            know(new Thing(Entity.Player(seat), seat));
        }
    }

    public IReadOnlyList<Participant> Players { get; }

    /// <summary>Whether they see what both players hold, as only staff do.</summary>
    public bool SeesHands { get; }

    /// <summary>The player's identifier for the whole table.</summary>
    public Guid PlaymatID => playmat.ID;

    public bool Knows(Entity entity) => things.ContainsKey(entity);

    /// <summary>The player's identifier for it.</summary>
    /// <exception cref="InvalidOperationException">The player may not know it.</exception>
    public Guid IDOf(Entity entity) => things.TryGetValue(entity, out var thing)
        ? thing.ID
        : throw new InvalidOperationException($"The player doesn't know {entity}.");

    /// <summary>What the player means by an identifier; none for one that they don't have.</summary>
    public Entity Find(Guid id) => entities.GetValueOrDefault(id);

    public Guid IDOf(Area area, int seat = 0)
    {
        var key = (area < Area.Stack ? seat : 0, area);

        if (!areas.TryGetValue(key, out var known))
        {
            areas[key] = known = (Guid.NewGuid(), 0);
        }

        return known.ID;
    }

    /// <summary>Where the cards lie that a player holds.</summary>
    public Guid HandOf(Match match, int seat) => IDOf(match.Phase == Phase.Opening ? Area.MulliganPile : Area.Hand, seat);

    /// <summary>Whether clients show it as dying.</summary>
    public bool IsDoomed(Entity card) => doomed.Contains(card);

    public void Doom(Entity card) => doomed.Add(card);

    /// <summary>Nobody is shown as dying any more.</summary>
    /// <returns>Those who were.</returns>
    public Entity[] Pardon()
    {
        Entity[] all = [.. doomed];
        doomed.Clear();
        return all;
    }

    /// <summary>All of the match that the player may know.</summary>
    public SerializedEntity DescribeAll(Match match, int seat)
    {
        GameAttribute[] attributes = [new(CardAttributes.Name, new LocalizableText("playmat")), .. playmat.Learn(Described.Playmat(match))];
        return new SerializedEntity(playmat.ID, null, null, classes + "VantrelPlayMat", null, attributes,
        [
            .. match.Players.Select(player => describe(match, player, sees: SeesHands || player.Seat == seat)),
            .. Areas.OfMatch.Select(area => describe(match, area, 0, playmat.ID, area == Area.Stack ? Spells.On(match.Stack).Select(cardOf) : [])),
        ]);

        static (Entity, int) cardOf(Spell spell) => (spell.Card, spell.Owner);
    }

    /// <summary>A card that the player gets to know, with its abilities and all that it carries.</summary>
    public SerializedEntity Describe(Match match, Entity card, int owner, Guid parent)
    {
        var thing = know(new Thing(card, owner));
        var printed = match.CardOf(card).Archetype;
        var attributes = together(printed.Attributes, thing.Learn(Described.Card(match, this, card, owner)));

        return new SerializedEntity(thing.ID, parent, Players[owner].AccountID, playable, printed.ID, attributes,
        [
            .. describeText(match, thing),
            .. match.InPlay.Where(one => one.Bearer == card).Select(one => Describe(match, one.Entity, one.Owner, thing.ID)),
        ]);
    }

    /// <summary>A card that isn't part of the match.</summary>
    public static SerializedEntity DescribePrinted(CardDefinition card, Guid id, Guid parent, Guid owner) => new(
        id, parent, owner, playable, card.Archetypes[0].ID, [.. card.Archetypes[0].Attributes],
        [.. card.Abilities.Select(one => new SerializedEntity(Guid.NewGuid(), id, owner, ability, null, one.Attributes, []))]);

    /// <summary>Forgets a card that the player can't see any more, with its identifier.</summary>
    public void Forget(Entity card)
    {
        if (things.Remove(card, out var thing))
        {
            entities.Remove(thing.ID);
            doomed.Remove(card);
        }
    }

    /// <summary>Another game begins on the same board.</summary>
    public void ForgetCards()
    {
        foreach (var card in things.Keys.Where(thing => !thing.IsPlayer).ToArray())
        {
            Forget(card);
        }
    }

    /// <summary>From now on the player knows the card as another one.</summary>
    /// <returns>What they have to be told about it.</returns>
    public IEnumerable<GameMessage> Replace(Match match, Entity old, Entity card)
    {
        var (before, owner) = (things[old], things[old].Owner);
        Forget(old);

        // Clients leave it where it is if the identifier stays the same.
        know(new Thing(card, owner) { ID = before.ID });
        var now = Describe(match, card, owner, before.ID);
        return
        [
            .. before.Abilities.Select(ability => new EntityDestroyed(ability.ID)),
            new EntityIntroduced(now.EntityID, now.EntityName, now.Attributes),
            .. now.Children.SelectMany(child => Introduce(child)),
        ];
    }

    /// <summary>The messages that add it with all that belongs to it.</summary>
    public static IEnumerable<GameMessage> Introduce(SerializedEntity entity) =>
    [
        new EntityAdded(entity.EntityID, entity.OwningPlayerID, entity.ParentID),
        new EntityIntroduced(entity.EntityID, entity.EntityName, entity.Attributes),
        .. entity.Children.SelectMany(Introduce),
    ];

    /// <summary>What looks different about a player or a card since the player was last told.</summary>
    public IEnumerable<GameMessage> NewsOf(Match match, Entity entity)
    {
        if (entity.IsPlayer)
        {
            return things[entity].NewsBy(Described.Player(match, this, entity.Seat));
        }

        if (!things.TryGetValue(entity, out var thing))
        {
            return [];
        }

        var news = thing.NewsBy(Described.Card(match, this, entity, thing.Owner));

        if (match.Find(entity) is { IsSilenced: true })
        {
            news.AddRange(thing.Abilities.Select(ability => new EntityDestroyed(ability.ID)));
            thing.Abilities.Clear();
        }
        else if (thing.Abilities.Count == 0)
        {
            // Out of play it has its text again.
            news.AddRange(describeText(match, thing).SelectMany(Introduce));
        }

        foreach (var (i, ability) in thing.Abilities.Index())
        {
            news.AddRange(ability.NewsBy(Described.Ability(match, entity, thing.Owner, i)));
        }

        return news;
    }

    public IEnumerable<GameMessage> NewsOfPlaymat(Match match) => playmat.NewsBy(Described.Playmat(match));

    /// <summary>Cards whose text says how many there are of something.</summary>
    public IEnumerable<Entity> CardsThatCount(Match match) =>
        [.. things.Keys.Where(card => !card.IsPlayer && match.CardOf(card).Counted.Any(counted => counted is not null))];

    /// <summary>Cards whose cost or text depends on what their owner has.</summary>
    public IEnumerable<Entity> SpellsOf(Match match, int seat) =>
        [.. things.Keys.Where(card => !card.IsPlayer && things[card].Owner == seat && match.CardOf(card).IsSpell)];

    /// <summary>The piles that hold another number of cards than the player was told.</summary>
    public IEnumerable<GameMessage> NewsOfPiles(Match match)
    {
        foreach (var player in match.Players)
        {
            foreach (var area in Areas.Hidden)
            {
                var (id, told) = areas[(player.Seat, area)];
                var count = countOf(match, player.Seat, area);

                if (count != told)
                {
                    areas[(player.Seat, area)] = (id, count);
                    yield return new AttributeModified(id, new GameAttribute(MatchAttributes.NumChildren, count));
                }
            }
        }
    }

    private static int countOf(Match match, int seat, Area area) => (area, match.Phase) switch
    {
        (Area.Deck, _) => match.Players[seat].Deck.Count,
        (Area.ConjurePile, _) => match.Players[seat].Market.Count,
        (Area.Hand, not Phase.Opening) or (Area.MulliganPile, Phase.Opening) => match.Players[seat].Hand.Count,
        _ => 0,
    };

    private static GameAttribute[] together(IEnumerable<GameAttribute> lasting, GameAttribute[] live) =>
        [.. lasting.Where(attribute => !live.Any(one => one.Name == attribute.Name)), .. live];

    private Thing know(Thing thing)
    {
        // What was replaced keeps its identifier.
        if (things.TryGetValue(thing.Entity, out var known))
        {
            return known;
        }

        things.Add(thing.Entity, thing);
        entities.Add(thing.ID, thing.Entity);
        return thing;
    }

    private SerializedEntity describe(Match match, Player player, bool sees)
    {
        var seat = player.Seat;
        var thing = things[player.Entity];
        var isOpening = match.Phase == Phase.Opening;

        // First, since the player's own attributes name their relics.
        SerializedEntity[] children =
        [
            .. match.InPlay.Where(card => card.Bearer == player.Entity).Select(relic => Describe(match, relic.Entity, seat, thing.ID)),
            .. Areas.OfPlayers.Select(area => describe(match, area, seat, thing.ID, area switch
            {
                Area.Discard => player.Void.Select(card => (card, seat)),
                Area.ManaPile => player.PowerCards.Select(card => (card, seat)),
                Area.Field => match.InPlay.Where(card => card.Owner == seat && !card.Printed.IsAttachment).Select(card => (card.Entity, seat)),
                Area.Hand when sees && !isOpening => player.Hand.Select(card => (card, seat)),
                Area.ConjurePile when sees => player.Market.Select(card => (card, seat)),
                Area.MulliganPile when sees && isOpening => player.Hand.Select(card => (card, seat)),
                _ => [],
            })),
        ];
        var attributes = together(Described.Player(Players[seat]), thing.Learn(Described.Player(match, this, seat)));
        return new SerializedEntity(thing.ID, playmat.ID, Players[seat].AccountID, classes + "VantrelPlayerEntity", null, attributes, children);
    }

    private SerializedEntity describe(Match match, Area area, int seat, Guid parent, IEnumerable<(Entity Card, int Owner)> cards)
    {
        var id = IDOf(area, seat);
        List<GameAttribute> attributes = [new(CardAttributes.Name, new LocalizableText(Areas.NameOf(area)))];

        if (Areas.Hidden.Contains(area))
        {
            var count = countOf(match, seat, area);
            areas[(seat, area)] = (id, count);
            attributes.Add(new(MatchAttributes.NumChildren, count));
        }

        return new SerializedEntity(
            id, parent, area < Area.Stack ? Players[seat].AccountID : null, classes + "VantrelPlayArea", null, [.. attributes],
            [.. cards.Select(card => Describe(match, card.Card, card.Owner, id))]);
    }

    /// <summary>The text of a card. A silenced one has none.</summary>
    private SerializedEntity[] describeText(Match match, Thing card)
    {
        if (card.Abilities.Count == 0 && match.Find(card.Entity) is not { IsSilenced: true })
        {
            card.Abilities.AddRange(match.CardOf(card.Entity).Definition.Abilities.Select(_ => new Thing(card.Entity, card.Owner)));
        }

        return [.. card.Abilities.Select((one, i) => describe(match, one, i, card.ID))];
    }

    private SerializedEntity describe(Match match, Thing thing, int index, Guid parent)
    {
        var definition = match.CardOf(thing.Entity).Definition.Abilities[index];
        var attributes = together(definition.Attributes, thing.Learn(Described.Ability(match, thing.Entity, thing.Owner, index)));
        return new SerializedEntity(thing.ID, parent, Players[thing.Owner].AccountID, ability, null, attributes, []);
    }
}
