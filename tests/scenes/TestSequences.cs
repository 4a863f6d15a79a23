/*
 * Builds the messages that a server would send for the happenings of a match, and feeds them to
 * the match's own command queue. Play looks a name up in happenings, runs its builder, turns each
 * element that comes back into a command and enqueues them in order. The builders read the piles
 * and units of the current match through mine and theirs, which swap when isTheirs does, and nest
 * their messages with the sequence helper. They need a match with its entities set up, and enough
 * cards in the piles they draw on.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.collection;
using vantrel.match;
using vantrel.match.end;
using vantrel.match.flow;
using vantrel.match.messages;
using vantrel.match.state;
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection.answers;
using vrk.core.match.sequences;

namespace vantrel.scenes;

/// <summary>Lets everybody look at all that happens in a match, as a server tells it: from either side, slowly, and again.</summary>
public sealed class TestSequences : Component
{
    private const float slow = 0.2f;

    /// <summary>
    /// Functions rather than finished arrays: each Play looks at the board as it then stands, and
    /// makes new ids for new cards and sequences.
    /// </summary>
    private readonly Dictionary<string, Func<SequenceElement[]>> happenings;
    /// <summary>
    /// Starts with a name from the table, so that Again works before anything has been played.
    /// </summary>
    private string last = "Draw";
    private bool isTheirs;

    /// <summary>
    /// The table is filled here and not at the field, because its lambdas use instance members,
    /// which a field initializer may not. Nothing in them runs yet, so no match is needed at this
    /// point.
    /// </summary>
    public TestSequences() => happenings = new()
    {
        ["First hand"] = () => [sequence("PreMulligan", [.. Enumerable.Range(0, 7).Select(_ => appear(mine.Deck!, mine.MulliganPile!))])],
        ["Redraw"] = () =>
        [
            sequence(
                "MulliganRedraw",
                [
                    .. mine.MulliganPile!.Children.Select(card => hide(card, mine.Deck!)),
                    new Shuffled { EntityID = mine.Deck!.EntityID },
                    .. mine.MulliganPile.Children.Select(_ => appear(mine.Deck, mine.MulliganPile)),
                ]),
        ],
        ["Keep"] = () => [sequence("MulliganPileToHand", [.. mine.MulliganPile!.Children.Select(card => sequence("VantrelMove", move(card, mine.Hand!)))])],
        ["Draw"] = () => [sequence("Draw", appear(mine.Deck!, mine.Hand!))],
        ["Power"] = () => [sequence("PlayMana", sequence("VantrelMove", appear(mine.Hand!, mine.ManaPile!)))],
        ["Unit"] = () => [sequence("Play", sequence("ComeIntoPlay", sequence("VantrelMove", play(mine.Field!))))],
        ["Discard"] = () => [sequence("Discard", sequence("VantrelMove", play(mine.Discard!)))],
        ["Token"] = token,
        ["Likeness"] = () => [sequence("GenericEffectSequence", likeness())],
        ["Return"] = () => [sequence("VantrelMove", move(unit(mine, 0), mine.Hand!))],
        ["Spell"] = () => spell(misses: false),
        ["Missed"] = () => spell(misses: true),
        ["Ability"] = ability,
        ["Heal"] = () => [sequence("Heal", effect(new HealEffect { Amount = 3, Target = mine.Player!.EntityID }))],
        ["Fight"] = fight,
        ["Blows"] = blows,
        ["Duel"] = duel,
        ["Overrun"] = overrun,
        ["Deadly"] = () => [new SequenceElement(change(unit(mine, 0), VantrelAttributes.KeywordList.Factory(["Deadly"])))],
        ["Foreseen"] = () => [sequence("GenericEffectSequence", reveal(mine.RemoveFromGamePile!, mine.Deck!))],
        ["Wings"] = () => [new SequenceElement(change(unit(mine, 0), VantrelAttributes.KeywordList.Factory(["Flying"])))],
        ["Wither"] = () =>
        [
            new SequenceElement(change(unit(mine, 0), VantrelAttributes.KeywordList.Factory(["BattleSkillE"]))),
            hit(unit(mine, 0), unit(theirs, 0), 1),
        ],
        ["Deaths"] = () => [deaths(unit(mine, 1), unit(theirs, 1))],
        ["Chance"] = () =>
            [sequence(
                "GenericEffectSequence",
                effect(new RandomKeywordEffect { Target = unit(mine, 0).EntityID, Keyword = "Flying", Keywords = ["Charge", "Aegis", "Flying"] }))],
        ["New turn"] = () => [new SequenceElement(new ActivePlayerSet { AccountID = findNext() })],
    };

    public IEnumerable<string> Names => happenings.Keys;

    /// <summary>
    /// Looked up on each use, so the builders follow whichever match is current. Its entities must
    /// be there by the time a happening is built.
    /// </summary>
    private static VantrelEntities match => AnimationMatchData.Find().Entities!;

    /// <summary>Whoever does something.</summary>
    private PlayerEntities mine => isTheirs ? match.Player2 : match.Player1;

    /// <summary>
    /// The opposite of mine under the same flag, so the two are never the same side.
    /// </summary>
    private PlayerEntities theirs => isTheirs ? match.Player1 : match.Player2;

    /// <summary>Shows one of the happenings.</summary>
    public void Play(string name)
    {
        last = name;

        // The name must be one of Names, or the lookup throws. The builder returns a whole array
        // before the first command is enqueued, so its later elements can't count on what the
        // earlier ones will have done to the board.
        foreach (var element in happenings[name]())
        {
            Finder.FindOrThrow<MatchCommandQueue>().Enqueue(SequenceCommandFactory.GetCommand(element));
        }
    }

    /// <summary>
    /// Repeats the name and not the messages: the builder runs anew, with other ids and perhaps
    /// other cards, and for the side whose turn it is to act now.
    /// </summary>
    public void Again() => Play(last);

    /// <summary>The other player has lost.</summary>
    public void Defeat() => CommandUtil.Execute(new AnimateGameEndCommand(theirs.Player!.EntityID));

    /// <summary>The other player does it from now on.</summary>
    public void TurnRound() => isTheirs = !isTheirs;

    /// <summary>
    /// Any scale other than 1 goes back to 1, so a second call undoes the first.
    /// </summary>
    public void Slow() => Engine.Current.Clock.Scale = Engine.Current.Clock.Scale == 1 ? slow : 1;

    private static AccountID? findNext()
    {
        var (first, second) = (match.Player1.Player!.OwningPlayerID, match.Player2.Player!.OwningPlayerID);
        // When the first player isn't the active one, the turn goes to the first, also if nobody
        // is active yet.
        return AnimationMatchData.Find().ActivePlayer.Value == first ? second : first;
    }

    /// <summary>
    /// Packs parts into a named sequence with an id of its own. A part is either an element, which
    /// is kept as it is and so allows nesting, or a bare message, which gets wrapped. The compiler
    /// doesn't check this, since parts are plain objects: anything else fails at the cast when the
    /// happening is built.
    /// </summary>
    private static SequenceElement sequence(string name, params object[] parts)
    {
        var sequence = new MatchSequence(new StartSequence { Name = name, SequenceID = new SequenceID(Guid.NewGuid()) });
        sequence.Elements.AddRange(parts.Select(static part => part is SequenceElement element ? element : new SequenceElement((IGameMessage)part)));
        return new SequenceElement(null, sequence);
    }

    private static EffectPlayed effect(EffectMessage message) => new() { EffectMessage = message };

    /// <summary>
    /// Only makes the message; the card isn't moved here.
    /// </summary>
    private static EntityMoved move(EntityComponent card, EntityComponent pile) =>
        new() { EntityID = card.EntityID, DestinationID = pile.EntityID, PositionInParent = -1 };

    private static AttributeModified change(EntityComponent entity, BaseAttribute attribute) => new() { EntityID = entity.EntityID, Attribute = attribute };

    /// <summary>
    /// Counts units only, from 0, and passes over other cards in the field. With a site before two
    /// units, place 0 is the child at index 1. Throws if the player has too few units.
    /// </summary>
    private static EntityComponent unit(PlayerEntities player, int place) =>
        player.Field!.Children.Where(static card => card.TryGetOne<CardTypeData>()?.CardType == CardTypes.Unit).ElementAt(place);

    /// <summary>
    /// Each card goes to the discard pile of the player who controls it, not to that of mine or
    /// theirs. One call can therefore take the dead of both sides, as fight and overrun do.
    /// </summary>
    private static SequenceElement deaths(params EntityComponent[] dead) => sequence(
        "DeathWrapper",
        [.. dead.Select(card => sequence("Death", sequence(
            "RemoveFromPlay",
            sequence("VantrelMove", move(card, match.PlayerToPlayerEntities(card.GetOne<EntityInPlayData>().ControllingPlayer!).Discard!)))))]);

    /// <summary>
    /// Tells of the damage first and then of the health that is left. The flag kills is independent
    /// of amount: it adds the mark of death but doesn't bring the health to 0, and a card only
    /// leaves the field when deaths follows.
    /// </summary>
    private static SequenceElement hit(EntityComponent source, EntityComponent target, int amount, bool kills = false)
    {
        List<object> parts = [effect(new DamageEffect { EntityID = target.EntityID, DamageSource = source.EntityID, DamageDealt = amount })];
        // The message carries the new health and not the difference, so it is worked out here. It
        // stops at 0: 3 damage on 2 health gives 0. A target without a health value counts as
        // having 0.
        parts.Add(change(target, VantrelAttributes.Health.Factory(Math.Max(0, (target.GetAttribute(VantrelAttributes.Health).Value ?? 0) - amount))));

        if (kills)
        {
            parts.Add(change(target, VantrelAttributes.DeathInfoAttr.Factory(true)));
        }

        return sequence("Damage", [.. parts]);
    }

    /// <summary>
    /// For the other side only the two piles are told and not which card it was; for one's own side
    /// the card is named. The card must lie in a pile, as its parent is the source in the first
    /// case.
    /// </summary>
    private IGameMessage hide(EntityComponent card, EntityComponent pile) => isTheirs
        ? new EntityMovedWithoutID { SourceID = card.Parent!.EntityID, DestinationID = pile.EntityID }
        : new DematerializeEntity { EntityID = card.EntityID, DestinationID = pile.EntityID };

    /// <summary>A card comes that the player doesn't know yet; in the opponent's hand they don't get to know it.</summary>
    private IGameMessage appear(EntityComponent source, EntityComponent pile) => isTheirs && (pile == mine.Hand || pile == mine.MulliganPile)
        ? new EntityMovedWithoutID { SourceID = source.EntityID, DestinationID = pile.EntityID }
        : reveal(source, pile);

    /// <summary>
    /// Makes up a card that didn't exist before, with a new id; source only says where it seems to
    /// come from. Its attributes start from a random card in the field of Player1, whichever side
    /// acts, so that field must not be empty.
    /// </summary>
    private MaterializeEntity reveal(EntityComponent source, EntityComponent pile)
    {
        var units = match.Player1.Field!.Children;
        var attributes = new MutableAttributes(units[Random.Shared.Next(units.Count)]);
        // The model belongs to the field of Player1, so the controller has to be replaced by
        // whoever acts.
        attributes.SetAttribute(VantrelAttributes.ControllingPlayer, mine.Player!.EntityID);
        return new MaterializeEntity
        {
            EntityID = new EntityID(Guid.NewGuid()),
            EntityName = EntityUtil.PlaymatCard,
            AttributeMap = attributes.AsReadOnly,
            OwningPlayerID = mine.Player!.OwningPlayerID,
            SourceID = source.EntityID,
            DestinationID = pile.EntityID,
            PositionInParent = -1,
        };
    }

    /// <summary>
    /// Takes a card from the hand to the given pile. On one's own side that is the first unit
    /// really in hand, and it throws if there is none. On the other side a new card is revealed
    /// instead, since appear never tells which cards came into that hand.
    /// </summary>
    private IGameMessage play(EntityComponent pile)
    {
        if (!isTheirs)
        {
            return move(mine.Hand!.Children.First(static card => card.TryGetOne<CardTypeData>()?.CardType == CardTypes.Unit), pile);
        }

        var card = reveal(mine.Hand!, pile);
        card.PresentationPileID = mine.PresentOne!.EntityID;
        return card;
    }

    private SequenceElement[] token()
    {
        // This message is never sent itself. Its values are spread over the messages below, which
        // all speak of the same id: the entity is added to its source pile, then introduced with
        // name and attributes, then named as created, and last moved to the field. The later steps
        // refer to an entity that the earlier ones brought in.
        var made = reveal(mine.RemoveFromGamePile!, mine.Field!);
        return
        [
            sequence(
                "CreateArchetype",
                new EntityAdded { EntityID = made.EntityID, OwningPlayerID = made.OwningPlayerID, ParentEntityID = made.SourceID },
                new EntityIntroduced { EntityID = made.EntityID, EntityName = made.EntityName, AttributeMap = made.AttributeMap },
                effect(new CreateEffect { Source = unit(mine, 0).EntityID, CreatedCard = made.EntityID }),
                sequence("ComeIntoPlay", sequence("VantrelMove", made.GetDestinationMove()))),
        ];
    }

    private EntityLikeToNewParent likeness()
    {
        // As in token, the revealed card only lends its values. Here they travel in one message,
        // with the pile it comes from as parent and the field as new parent.
        var card = reveal(mine.RemoveFromGamePile!, mine.Field!);
        return new EntityLikeToNewParent
        {
            EntityLike = new SerializedEntity
            {
                EntityID = card.EntityID, EntityName = card.EntityName, Attributes = card.AttributeMap, OwningPlayerID = card.OwningPlayerID,
                ParentID = card.SourceID,
            },
            NewParent = card.DestinationID,
        };
    }

    /// <param name="misses">Whether its target dies before.</param>
    private SequenceElement[] spell(bool misses)
    {
        var target = unit(theirs, 1);
        // Null on one's own side, where the first card in hand is played, whatever its type; that
        // hand must not be empty. The other side reveals a new card straight onto the stack.
        var card = isTheirs ? reveal(mine.Hand!, match.Stack!) : null;
        var id = card?.EntityID ?? mine.Hand!.Children[0].EntityID;
        card?.PresentationPileID = mine.PresentOne!.EntityID;
        // Made from the card's id, so that the push and the removal further down name the same
        // entry of the stack.
        var key = new StackID((Guid)id);
        // The target dies once in either case. If the spell misses, it dies between Play and
        // ResolutionSequence, and the removal is marked as fizzled; otherwise it is hit and dies
        // inside the resolution. The last move is written out by id, because a revealed card has
        // no EntityComponent yet that could be given to move.
        return
        [
            sequence(
                "Play",
                sequence("VantrelMove", (IGameMessage?)card ?? move(mine.Hand!.Children[0], match.Stack!)),
                effect(new VantrelPushStackDisplay
                {
                    Key = key,
                    EntityID = id,
                    Targets = [new EntityListTargetResponse { EntityList = [target.EntityID] }],
                    Effects = [new AbilityStackEffects { ProjectileEffect = "fire", ResolveEffect = "damage" }],
                })),
            .. (SequenceElement[])(misses ? [deaths(target)] : []),
            sequence(
                "ResolutionSequence",
                [
                    effect(new VantrelRemoveStackDisplay { Key = key, Fizzle = misses }),
                    .. (SequenceElement[])(misses ? [] : [hit(mine.Player!, target, 2, kills: true), deaths(target)]),
                    sequence("VantrelMove", new EntityMoved { EntityID = id, DestinationID = mine.Discard!.EntityID, PositionInParent = -1 }),
                ]),
        ];
    }

    private SequenceElement[] ability()
    {
        // One unit on each side is enough. The target is stunned by a change of its status list,
        // without any damage.
        var (source, target) = (unit(mine, 0), unit(theirs, 0));
        return
        [
            sequence("GenericEffectSequence", effect(new TriggerInitiatedEffect { EntityID = source.EntityID, EffectName = "Played" })),
            sequence(
                "GenericEffectSequence",
                effect(new PlaymatEffects
                {
                    Effects = [new PlaymatEffect { Source = source.EntityID, Target = target.EntityID, ProjectileEffect = "primal", TargetEffect = "stun" }],
                }),
                change(target, VantrelAttributes.StatusList.Factory(["Stunned"]))),
        ];
    }

    /// <summary>Five attack. Two hit the player, one kills who blocks it, one dies by two blockers, and one is only held up.</summary>
    private SequenceElement[] fight()
    {
        // Needs five units on the acting side and four on the other; unit throws if one is
        // missing.
        EntityComponent[] attackers = [.. Enumerable.Range(0, 5).Select(place => unit(mine, place))];
        EntityComponent[] blockers = [.. Enumerable.Range(0, 4).Select(place => unit(theirs, place))];
        (EntityComponent Attacker, EntityComponent Blocker)[] blocks =
            [(attackers[1], blockers[0]), (attackers[2], blockers[1]), (attackers[2], blockers[2]), (attackers[4], blockers[3])];
        // Attackers 0 and 3 have no blocker and deal 2 and 1 to the player. Attacker 1 kills
        // blocker 0, attacker 2 stands in two blocks and dies, attacker 4 and blocker 3 trade 1
        // damage. The list given to deaths must match the hits with kills set. The clearing at the
        // end goes by id and covers all who fought, the dead too.
        return
        [
            sequence(
                "ParallelSequence",
                [.. attackers.Select(attacker => effect(new AttackEffect { AttackerID = attacker.EntityID, DefenderID = theirs.Player!.EntityID }))]),
            sequence(
                "ParallelSequence",
                [.. blocks.Select(static block => effect(new DefendEffect { AttackerID = block.Attacker.EntityID, DefenderID = block.Blocker.EntityID }))]),
            sequence(
                "FightPhase",
                sequence("FightSequence", hit(attackers[0], theirs.Player!, 2)),
                sequence("FightSequence", hit(attackers[1], blockers[0], 3, kills: true), hit(blockers[0], attackers[1], 1)),
                sequence(
                    "FightSequence",
                    hit(attackers[2], blockers[1], 1),
                    hit(blockers[1], attackers[2], 2, kills: true),
                    hit(attackers[2], blockers[2], 1),
                    hit(blockers[2], attackers[2], 1)),
                sequence("FightSequence", hit(attackers[3], theirs.Player!, 1)),
                sequence("FightSequence", hit(attackers[4], blockers[3], 1), hit(blockers[3], attackers[4], 1))),
            deaths(blockers[0], attackers[2]),
            sequence("ParallelSequence", [.. attackers.Select(static attacker => effect(new ClearAttackEffect { AttackerID = attacker.EntityID }))]),
            sequence("ParallelSequence", [.. blockers.Select(static blocker => effect(new ClearDefendEffect { DefenderID = blocker.EntityID }))]),
        ];
    }

    /// <summary>A push, a blow and a heavy one.</summary>
    private SequenceElement[] blows()
    {
        // Zip below pairs these with 1, 5 and 12 damage in turn and stops at the shorter list, so
        // another attacker needs another number to strike as well.
        EntityComponent[] attackers = [.. Enumerable.Range(0, 3).Select(place => unit(mine, place))];
        return
        [
            sequence(
                "ParallelSequence",
                [.. attackers.Select(attacker => effect(new AttackEffect { AttackerID = attacker.EntityID, DefenderID = theirs.Player!.EntityID }))]),
            sequence("FightPhase", [.. attackers.Zip([1, 5, 12]).Select(blow => sequence("FightSequence", hit(blow.First, theirs.Player!, blow.Second)))]),
            sequence("ParallelSequence", [.. attackers.Select(static attacker => effect(new ClearAttackEffect { AttackerID = attacker.EntityID }))]),
        ];
    }

    /// <summary>An attacker kills who blocks it, and the rest of its damage goes to the player. It dies of it, too.</summary>
    private SequenceElement[] overrun()
    {
        var (attacker, blocker) = (unit(mine, 2), unit(theirs, 0));
        // Single messages are wrapped by hand here, because they stand in the array itself and not
        // inside a call of sequence. The three hits share one FightSequence: 1 to the blocker, 2
        // to the player and 3 back to the attacker. Both deaths come after the whole phase, and
        // the clearing after them.
        return
        [
            new SequenceElement(effect(new AttackEffect { AttackerID = attacker.EntityID, DefenderID = theirs.Player!.EntityID })),
            new SequenceElement(effect(new DefendEffect { AttackerID = attacker.EntityID, DefenderID = blocker.EntityID })),
            sequence("FightPhase", sequence(
                "FightSequence", hit(attacker, blocker, 1, kills: true), hit(attacker, theirs.Player, 2), hit(blocker, attacker, 3, kills: true))),
            deaths(attacker, blocker),
            new SequenceElement(effect(new ClearAttackEffect { AttackerID = attacker.EntityID })),
            new SequenceElement(effect(new ClearDefendEffect { DefenderID = blocker.EntityID })),
        ];
    }

    /// <summary>A unit strikes another one of its choice.</summary>
    private SequenceElement[] duel()
    {
        // Both the attack and the defence carry this type; the other fights leave it unset.
        const string killer = "killer";
        var (attacker, target) = (unit(mine, 2), unit(theirs, 1));
        // The defender is the target itself and not its player. Neither hit kills, so no deaths
        // follow.
        return
        [
            sequence(
                "ParallelSequence",
                effect(new AttackEffect { AttackerID = attacker.EntityID, DefenderID = target.EntityID, EffectType = killer }),
                effect(new DefendEffect { AttackerID = attacker.EntityID, DefenderID = target.EntityID, EffectType = killer })),
            sequence("FightPhase", sequence("FightSequence", hit(attacker, target, 1), hit(target, attacker, 1))),
            sequence(
                "ParallelSequence",
                effect(new ClearAttackEffect { AttackerID = attacker.EntityID }), effect(new ClearDefendEffect { DefenderID = target.EntityID })),
        ];
    }
}
