/*
 * Plays named sequences of a test scene in a headless game and checks what is shown and heard, and
 * how long everything else waits. The constructor opens the scene and keeps its TestSequences; a
 * test starts a sequence with Play and runs frames until a condition holds or MatchCommandQueue is
 * no longer active. TurnRound changes whose turn the later sequences belong to. Entities, attacks
 * and expected deaths are read through AnimationMatchData and Finder, so the scene has to be open
 * before they are touched.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match.board;
using vantrel.match.combat;
using vantrel.match.flow;
using vantrel.match.flow.entities;
using vantrel.match.messages;
using vantrel.match.sequences.fights;
using vantrel.match.state;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.rendering;
using vrk.core.rendering.animators;

namespace vantrel.match.tests.sequences;

/// <summary>The scene "test/Sequences", in which all that a server can tell is shown.</summary>
public sealed class SequencesTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly TestSequences scene;

    public SequencesTests()
    {
        game.Open("test/Sequences");
        // The scene gets a few frames before it is searched and before a test reads the entities
        // of its match.
        game.RunFrames(3);
        scene = game.Find<TestSequences>();
    }

    /// <summary>
    /// Looked up again at each use. Entities is taken to be set, so this works only once the scene
    /// has a match.
    /// </summary>
    private static VantrelEntities match => AnimationMatchData.Find().Entities!;

    public void Dispose() => game.Dispose();

    /// <summary>No effect may hold up the match, or leave anything behind.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhateverHappens_IsShownToItsEnd(bool isTheirs)
    {
        if (isTheirs)
        {
            scene.TurnRound();
        }

        foreach (var name in scene.Names)
        {
            scene.Play(name);
            playToTheEnd();
            // The queue may be done while effects still fade, so only what remains after these
            // frames counts as left behind.
            game.RunFrames(60);
            Assert.True(game.All<RenderAnimator>().Count + game.All<StrikeMotion>().Count == 0, $"{name} has left an effect behind.");
            // No card may still be marked as dying when nothing is left that could settle it.
            Assert.DoesNotContain(match.All.Values, Finder.FindOrThrow<DeathPredictor>().IsWaitingForReconcile);
        }
    }

    /// <summary>How long everything else waits, in seconds: as long as it takes to see what happens, and no longer.</summary>
    [Theory]
    [InlineData("Draw", 0.3, 0.3)]
    [InlineData("Return", 0.3, 0.3)]
    [InlineData("Power", 0.3, 0.3)]
    [InlineData("Discard", 0.3, 2.3)]
    [InlineData("Unit", 0.3, 2.3)]
    [InlineData("Ability", 0.6, 0.6)]
    [InlineData("Deaths", 0.6, 0.6)]
    [InlineData("New turn", 0.5, 0.5)]
    public void WhateverHappens_TakesItsTime(string name, double own, double theirs)
    {
        // Both turns are measured in the same scene, the second after whatever the first has left
        // there. For "Unit" that means 0.3 seconds for the player's own card and 2.3 for the
        // opponent's, which is also there to be read.
        requireTime(own, name);
        scene.TurnRound();
        requireTime(theirs, name);
    }

    /// <summary>Players may look elsewhere while they wait.</summary>
    [Fact]
    public void TurnThatBegins_IsHeard()
    {
        // The ear exists before the first sequence and is emptied only once at the end, so both
        // turns stand in one list in the order in which they sounded. Other sounds are filtered
        // out, and turns in the wrong order would fail.
        var ear = new Ear();
        scene.Play("New turn");
        playToTheEnd();
        scene.TurnRound();
        scene.Play("New turn");
        playToTheEnd();
        Assert.Equal(["match/turn-theirs", "match/turn-yours"], ear.Take().Where(static sound => sound.Contains("turn", StringComparison.Ordinal)));
    }

    [Fact]
    public void CardThatIsDrawn_IsHeard()
    {
        var ear = new Ear();
        scene.Play("Draw");
        // The sound is looked for while the sequence runs, since it may be over before the queue
        // is.
        game.RunUntil(() => ear.Now.Contains("card/draw"));
    }

    /// <summary>A card that is on its way isn't held up by those that come after it.</summary>
    [Fact]
    public void Cards_AreDealtOneAfterTheOther()
    {
        scene.Play("First hand");
        var pile = match.Player1.MulliganPile!;
        // The height of the first card is taken as soon as the sixth belongs to the pile. If it is
        // within 0.1 of the height after everything has come to rest, the first card had arrived
        // without waiting for the others.
        game.RunUntil(() => pile.Children.Count == 6);
        var height = heightOf(pile.Children[0]);
        playToTheEnd();
        game.RunFrames(60);
        Assert.Equal(heightOf(pile.Children[0]), height, 0.1f);

        static float heightOf(EntityComponent card) =>
            Finder.FindOrThrow<RendererManager>().GetCards(int.MaxValue)[card.Composition!].Transform.position.Y;
    }

    [Fact]
    public void OpponentsCard_IsReadOnce()
    {
        scene.TurnRound();
        requireTime(2.3, "Unit");
        // This has to be the very set that the sequence consults, because the names added below
        // are meant to shorten its next run.
        var met = AnimationMatchData.Find().MetCards;
        Assert.Single(met);

        // Another one may come next.
        met.UnionWith(match.All.Values.Select(static card => card.GetAttribute(VantrelAttributes.Name).Value?.ID ?? ""));
        // With each name already met, the same sequence takes 1.2 seconds instead of 2.3.
        requireTime(1.2, "Unit");
    }

    /// <summary>The opponent's card is shown large, so that it can be read. The unit that it becomes isn't.</summary>
    [Fact]
    public void OpponentsUnit_IsNeverLargerThanOthers()
    {
        scene.TurnRound();
        scene.Play("Unit");
        // Counts the units over all checks. Assert.All passes on an empty list, so without this
        // count the test would also pass if no unit were ever shown.
        var seen = 0;

        game.RunUntil(isShown, "the end of the sequence");
        Assert.NotEqual(0, seen);

        // Serves both as the condition that ends the run and as the check, so the size is tested
        // each time the condition is asked and not only at the end.
        bool isShown()
        {
            var units = game.All<ShadeByPlaymatLight>();
            Assert.All(units, static unit => Assert.InRange(unit.Transform.LossyScale.X, 0.5f, 1.4f));
            seen += units.Count;
            return !Finder.FindOrThrow<MatchCommandQueue>().Active;
        }
    }

    [Fact]
    public void SecondBlocker_HoldsUpTheNextAttacker_AndWhomBothHitDiesOfTheLastHit()
    {
        // The units are picked by their place on the field before the fight begins, which needs at
        // least four attackers and three blockers there.
        var (attackers, blockers) = (unitsOf(match.Player1), unitsOf(match.Player2));
        var health = healthOf(blockers[2]);
        scene.Play("Fight");

        game.RunUntil(isHit, "the blow");
        // Once the blow has landed the next attacker may strike, and by then the one before it has
        // to be marked as dying.
        game.RunUntil(() => AnimationMatchData.Find().AttackEffects.HasAttackerAttacked(attackers[3].EntityID));
        Assert.True(Finder.FindOrThrow<DeathPredictor>().IsWaitingForReconcile(attackers[2]));

        bool isHit()
        {
            if (healthOf(blockers[2]) != health)
            {
                return true;
            }

            // As long as the blocker's health is unchanged, neither may the next attacker have
            // struck nor the current one be marked as dying.
            Assert.False(AnimationMatchData.Find().AttackEffects.HasAttackerAttacked(attackers[3].EntityID));
            Assert.False(Finder.FindOrThrow<DeathPredictor>().IsWaitingForReconcile(attackers[2]));
            return false;
        }
    }

    [Fact]
    public void WhoBreaksThrough_DiesOfItOnlyAfterTheLastBlow()
    {
        var (attacker, player) = (unitsOf(match.Player1)[2], match.Player2.Player!);
        var health = healthOf(player);
        scene.Play("Overrun");
        game.RunUntil(() => healthOf(player) != health, "the last blow");
        // The health changes while the last blow is still moving. At that moment the attacker
        // isn't dying yet; its mark has to follow later.
        Assert.Single(game.All<StrikeMotion>());
        Assert.False(Finder.FindOrThrow<DeathPredictor>().IsWaitingForReconcile(attacker));
        game.RunUntil(() => Finder.FindOrThrow<DeathPredictor>().IsWaitingForReconcile(attacker));
    }

    [Fact]
    public void KillersMark_IsSeenAsLongAsItsAttack()
    {
        var (killer, target) = (unitsOf(match.Player1)[0].EntityID, unitsOf(match.Player2)[0].EntityID);
        var fights = AnimationMatchData.Find().AttackEffects;
        tell(new CombatEffectCommand(new AttackEffect { AttackerID = killer, DefenderID = target, EffectType = nameof(CombatEffectType.killer) }));
        // Clears only the effect of this type. The mark has to outlast it, because the attack
        // itself still stands; the next command names no type and ends both.
        tell(new CombatEffectCommand(new ClearAttackEffect { AttackerID = killer, EffectType = nameof(CombatEffectType.killer) }));
        Assert.True(fights.IsAttackingAnyWithSpecialType(killer, CombatEffectType.killer));
        tell(new CombatEffectCommand(new ClearAttackEffect { AttackerID = killer }));
        Assert.False(fights.IsAttackingAnyWithSpecialType(killer, CombatEffectType.killer));

        // Waits until each command has completed, so that the next one and the assertions meet its
        // result.
        void tell(Command command)
        {
            CommandUtil.Execute(command);
            game.RunUntil(() => command.Completed);
        }
    }

    /// <summary>Abilities are seen nowhere, so that what comes from one has to wait for its place.</summary>
    [Fact]
    public void LikenessThatIsBrokenOff_HoldsUpNothing()
    {
        var (place, changes) = (match.Player1.Field!, TemporallyEnforcedCommandQueue.Find());
        var likeness = new SerializedEntity
        {
            EntityID = new EntityID(Guid.NewGuid()),
            ParentID = match.All.Values.First(EntityUtil.IsAbility).EntityID,
            EntityName = EntityUtil.PlaymatCard,
            Attributes = new ReadOnlyAttributes([]),
        };
        var command = new EntityLikeToNewParentCommand(new EntityLikeToNewParent { EntityLike = likeness, NewParent = place.EntityID });
        // The command is stepped by hand and not executed, so that it can be broken off after its
        // first step with its change still waiting in the queue.
        Assert.True(command.MoveNext());
        Assert.False(changes.IsEmpty);

        // Disposing breaks the command off. A few frames later the queue has to be empty again,
        // without the likeness having reached the field.
        command.Dispose();
        game.RunFrames(5);
        Assert.True(changes.IsEmpty);
        Assert.DoesNotContain(match.Find(likeness.EntityID), place.Children);
    }

    /// <summary>
    /// Keeps the order of the field, so that tests can name units by index. Cards without type data
    /// are left out.
    /// </summary>
    private static EntityComponent[] unitsOf(PlayerEntities player) =>
        [.. player.Field!.Children.Where(static card => card.TryGetOne<CardTypeData>()?.CardType == CardTypes.Unit)];

    private static int? healthOf(EntityComponent unit) => unit.GetAttribute(VantrelAttributes.Health).Value;

    /// <summary>
    /// Measures from just after Play until the queue is idle. The frames before it let the effects
    /// of an earlier sequence end, and 2.3 seconds are met by anything from 2.3 to 2.5.
    /// </summary>
    private void requireTime(double seconds, string name)
    {
        game.RunFrames(60);
        scene.Play(name);
        var begun = game.Engine.Clock.Now;
        playToTheEnd();

        // Effects need a frame or two to begin and to end.
        Assert.InRange(game.Engine.Clock.Now - begun, seconds, seconds + 0.2);
    }

    /// <summary>
    /// Waits for the queue only. Effects can outlast it, which is why some callers run more frames
    /// afterwards.
    /// </summary>
    private void playToTheEnd() => game.RunUntil(() => !Finder.FindOrThrow<MatchCommandQueue>().Active);
}
