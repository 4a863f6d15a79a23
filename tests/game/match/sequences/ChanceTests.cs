/*
 * Sends random messages of a match to the offline session and checks that the board ends up
 * showing the same state as the match itself. Each round builds one sequence, with others nested
 * in it, into the list told, dispatches it and runs a few frames, sometimes interrupting the
 * current command. After the last round the queues must run empty before the two states are
 * compared. Choices come from the seeded random, so the order and number of draws decide what a
 * seed stands for.
 */
using System.Reflection;
using vantrel.cards.archetypes;
using vantrel.match.combat;
using vantrel.match.flow;
using vantrel.match.messages;
using vantrel.match.sequences.fights;
using vantrel.match.state;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.commands;
using vrk.core.match.messages;
using vrk.core.rendering.animators;

namespace vantrel.match.tests.sequences;

/// <summary>Whatever a server tells, in whatever order, and however much of it goes wrong or is broken off.</summary>
public sealed class ChanceTests : IDisposable
{
    /// <summary>
    /// The outermost sequence has depth 0 and one at depth 4 nests no further, so there are at most
    /// five levels.
    /// </summary>
    private const int deepest = 4;

    /// <summary>
    /// The names are read from the markers on the constructors, so a newly marked sequence takes
    /// part without being listed here. That also changes which name a seed picks.
    /// </summary>
    private static readonly string[] names =
    [
        "Unknown",
        .. typeof(FightSequence).Assembly.GetTypes()
            .SelectMany(static type => type.GetConstructors())
            .SelectMany(static constructor => constructor.GetCustomAttributes<SequenceCommandConstructorAttribute>())
            .Select(static marker => marker.Name)
            .Where(static name => name != ZuzizudaRules.Replay),
    ];

    /// <summary>
    /// Errors are part of this test, as some messages name unknown entities or contain a null
    /// effect, so they must not fail the game by themselves.
    /// </summary>
    private readonly HeadlessGame game = new(Repository.Content) { ExpectsErrors = true };
    private readonly List<SequenceMessage> told = [];
    private Random random = new(0);

    public ChanceTests()
    {
        game.Open("test/Sequences");
        game.RunUntil(static () => AnimationMatchData.Find().Initialized);
        game.RunFrames(3);
    }

    /// <summary>
    /// This is the match as the messages leave it, while AnimationMatchData holds what the board
    /// has shown so far. The test ends by comparing the two.
    /// </summary>
    private static VantrelEntities actual => MatchQueues.Find().GetSelectionTimeline!.Entities!;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void AllHappensInTheEnd_AndNothingIsLeftOver(int seed)
    {
        random = new Random(seed);

        for (var i = 0; i < 60; i++)
        {
            told.Clear();
            // The whole sequence is built before any of it is dispatched, so its messages choose
            // from the entities as they were before the round.
            tellSequence(0);
            told.ForEach(static message => SessionProvider.Find().DispatchOfflineMessage(message, sanitize: false));
            // At most 29 frames pass, so the next sequence can arrive while earlier ones are still
            // being played.
            game.RunFrames(random.Next(30));

            if (random.Next(4) == 0)
            {
                (Finder.FindOrThrow<MatchCommandQueue>().CurrentCommand as IReceivesInterrupt)?.Interrupted();
            }
        }

        // Both queues must be idle, since either may still hold work for the board. The limit
        // turns a match that hangs into a failure instead of an endless loop.
        for (var frames = 0; Finder.FindOrThrow<MatchCommandQueue>().Active || !TemporallyEnforcedCommandQueue.Find().IsEmpty; frames++)
        {
            Assert.True(frames < 20_000, "The match has stopped.");
            game.RunFrame();
        }

        // Effects may outlast the commands that began them, so they get 90 frames to go before the
        // search for leftovers.
        game.RunFrames(90);
        Assert.Equal(MatchDescription.Of(actual), MatchDescription.Of(AnimationMatchData.Find().Entities!));
        Assert.Empty(game.All<RenderAnimator>());
        Assert.Empty(game.All<StrikeMotion>());
        Assert.DoesNotContain(AnimationMatchData.Find().Entities!.All.Values, Finder.FindOrThrow<DeathPredictor>().IsWaitingForReconcile);
    }

    /// <summary>
    /// Start and stop enclose one to four entries, each with one chance in three of being a nested
    /// sequence with its own id, unless the depth forbids it.
    /// </summary>
    private void tellSequence(int depth)
    {
        var id = new SequenceID(Guid.NewGuid());
        tell(id, new StartSequence { SequenceID = id, Name = any(names) });

        for (var i = random.Next(1, 5); i > 0; i--)
        {
            if (depth < deepest && random.Next(3) == 0)
            {
                tellSequence(depth + 1);
            }
            else
            {
                tell(id, makeMessage());
            }
        }

        tell(id, new StopSequence { SequenceID = id });
    }

    private void tell(SequenceID id, GameMessage message)
    {
        message.GameID = Finder.FindOrThrow<CurrentMatch>().GameID;
        told.Add(new SequenceMessage { SequenceID = id, Msg = message });
    }

    private GameMessage makeMessage()
    {
        PlayerEntities player = any([actual.Player1, actual.Player2]);
        // Both are drawn separately and can be the same card, so a card may also damage or target
        // itself.
        var (card, other) = (anyCard(), anyCard());
        // The first arm that fits wins, which sets the weights: 0 to 3 move a card, 4 and 5 change
        // its health, 6 and 7 damage it, and the other seven numbers have one arm each.
        return random.Next(15) switch
        {
            < 4 => new EntityMoved
            {
                EntityID = card,
                DestinationID = any([player.Hand!, player.Field!, player.Discard!, player.Deck!]).EntityID,
                PositionInParent = random.Next(-1, 4),
            },
            < 6 => new AttributeModified { EntityID = card, Attribute = VantrelAttributes.Health.Factory(random.Next(9)) },
            < 8 => effect(new DamageEffect { EntityID = card, DamageSource = other, DamageDealt = random.Next(4) }),
            8 => effect(new PlaymatEffects
            {
                Effects = [new PlaymatEffect { Source = card, Target = other, ProjectileEffect = "fire", TargetEffect = "damage" }, null!],
            }),
            9 => effect(new TriggerInitiatedEffect { EntityID = card, EffectName = "Played" }),

            10 => new EntityMovedWithoutID { SourceID = player.Deck!.EntityID, DestinationID = player.Hand!.EntityID },
            11 => new DematerializeEntity { EntityID = card, DestinationID = any([player.Hand!, player.Deck!]).EntityID },
            12 => makeAppear(actual.Find(other)!, actual.Player2),

            // Nobody knows these.
            13 => new EntityMoved { EntityID = new EntityID(Guid.NewGuid()), DestinationID = player.Hand!.EntityID },
            _ => effect(new VantrelPushStackDisplay { EntityID = card, Targets = [], Effects = [new AbilityStackEffects()] }),
        };
    }

    /// <summary>
    /// A new card under a fresh id takes its name and attributes from one that exists, and goes
    /// from the player's hand to the field.
    /// </summary>
    private static MaterializeEntity makeAppear(EntityComponent likeness, PlayerEntities player) => new()
    {
        EntityID = new EntityID(Guid.NewGuid()),
        EntityName = likeness.EntityName,
        AttributeMap = new MutableAttributes(likeness).AsReadOnly,
        OwningPlayerID = player.Player!.OwningPlayerID,
        SourceID = player.Hand!.EntityID,
        PresentationPileID = player.PresentOne!.EntityID,
        DestinationID = player.Field!.EntityID,
    };

    private static EffectPlayed effect(EffectMessage message) => new() { EffectMessage = message };

    /// <summary>
    /// Only cards already introduced are drawn, and at least one must exist, because any can't pick
    /// from an empty array.
    /// </summary>
    private EntityID anyCard() => any([.. actual.All.Values.Where(static entity => entity.Introduced && EntityUtil.IsCard(entity))]).EntityID;

    private T any<T>(T[] all) => all[random.Next(all.Length)];
}
