/*
 * Checks what a hit leaves on screen: cracks in a player's floor, the health number, the recoil of
 * a unit and the damage numbers. The tests find entities through the animation match data, change
 * health or report a blow directly, and then step frames until the view should have followed. The
 * constructor runs sixty frames after opening the scene, so each test starts from a board that has
 * had time to set up.
 */
using vantrel.cards.archetypes;
using vantrel.match.board;
using vantrel.match.combat;
using vantrel.match.hud;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.matchmaking.messages;
using vrk.engine.animation;
using vrk.engine.drawing;

namespace vantrel.match.tests.combat;

/// <summary>What one sees of a hit, on the player and on their units.</summary>
public sealed class HitTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public HitTests()
    {
        game.Open("test/Sequences");
        game.RunFrames(60);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Cracks_TellHowBadlyAPlayerHasFared_AndDoNotHeal()
    {
        var player = AnimationMatchData.Find().Entities!.Player1.Player!;
        var floor = game.All<DamageFloor>().Single(one => one.Model?.TryGetOne<EntityComponent>() == player);
        // Health goes 5, 25, 1. The rise to 25 must leave the three cracks in place, and the fall
        // to 1 adds a fourth.
        Assert.Equal(3, cracksAt(5));
        Assert.Equal(3, cracksAt(25));
        Assert.Equal(4, cracksAt(1));

        int cracksAt(int health)
        {
            player.ModifyAttribute(VantrelAttributes.Health.Factory(health));
            game.RunFrames(2);
            List<Icon> cracks = [];
            floor.Transform.Find("Face/Cracks")!.Object.GetComponentsInChildren(cracks);
            return cracks.Count;
        }
    }

    /// <summary>The number still runs down from the blow, and stands where it should by chance.</summary>
    [Fact]
    public void WhoeverIsHealedAtOnce_ReadsTheirHealthAsItIs()
    {
        var player = AnimationMatchData.Find().Entities!.Player1.Player!;
        var number = game.All<PlayerHealthRendererAnimated>().Single(one => one.Model?.TryGetOne<EntityComponent>() == player).GetComponent<Text>()!;
        set(25, frames: 60);
        set(15, frames: 1);
        set(25, frames: 60);
        Assert.Equal("25", number.Value);

        // With one frame after the drop to 15, the number is still on its way down when the health
        // returns to 25. A count that merely went on would end at the wrong value.
        void set(int health, int frames)
        {
            player.ModifyAttribute(VantrelAttributes.Health.Factory(health));
            game.RunFrames(frames);
        }
    }

    [Fact]
    public void Match_CanSayWhatAHeavyBlowIs()
    {
        var ways = game.Find<CardAnimations>().FightAnimations;
        Assert.Equal([ways.Small, ways.Medium, ways.Large], new[] { 1, 5, 12 }.Select(ways.Of));

        // The option arrives as text and lowers the bound of a heavy blow: 5 was medium above and
        // is large from here on.
        game.Find<CurrentMatch>().MatchFound(new MatchFound { GameID = new GameID(Guid.NewGuid()), GameOptions = { ["ModifyBigHitNumber"] = "4" } });
        Assert.Same(ways.Large, ways.Of(5));
    }

    [Fact]
    public void WhoeverIsHit_StartsBack()
    {
        var unit = AnimationMatchData.Find().Entities!.Player2.Field!.Children[0];
        var view = game.All<HitResponder>().First(one => one.Model == unit);
        // Taken before the hit as the measure for both checks: after 4 frames the scale must
        // differ from it, and after 60 more it must be back.
        var rest = view.GetComponent<Animator>()!.Transform.Find("Body")!.LocalScale;
        game.Find<CardEffectRegistrar>().ReportHit(unit, 12);
        game.RunFrames(4);
        Assert.NotEqual(rest, view.Transform.Find("Body")!.LocalScale);
        game.RunFrames(60);
        Assert.Equal(rest, view.Transform.Find("Body")!.LocalScale);
    }

    [Fact]
    public void NumbersOnOnePlayer_StandBesideEachOther_AndHarderBlowsHaveLargerOnes()
    {
        var player = AnimationMatchData.Find().Entities!.Player1.Player!.Composition!;
        var numbers = game.Find<DamageEffectManager>();
        // The two equal blows at the end make sure that the same amount twice still gets two
        // places.
        int[] blows = [2, 6, 12, 1, 1];
        Array.ForEach(blows, amount => numbers.PlayDamage(player, amount));
        game.RunFrames(20);

        List<Text> texts = [];
        numbers.Object.GetComponentsInChildren(texts);
        var shown = texts.Where(static text => text.Value.StartsWith('-')).Select(static text => text.Transform).ToArray();
        // Rounding to a tenth makes numbers that lie almost on top of each other count as one,
        // which fails the comparison with five blows.
        Assert.Equal(blows.Length, shown.Select(static number => MathF.Round(number.Position.X, 1)).Distinct().Count());
        Assert.True(shown[0].LossyScale.X < shown[1].LossyScale.X && shown[1].LossyScale.X < shown[2].LossyScale.X);
    }
}
