/*
 * Checks the marks that appear over units on the board when they duel or when their attributes
 * change. The constructor opens a test scene and takes the first card on each player's field. A
 * test changes an attribute or an attack, runs some frames, and reads the marks under the unit's
 * current view by their icons or texts. The numbers of frames matter: two or three are enough for
 * a mark to appear, while one that fades is given 60 to be gone.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.effects.marks;
using vantrel.match.state;
using vrk.core.match;
using vrk.engine.drawing;

namespace vantrel.match.tests.effects;

/// <summary>Units on the board of "test/Sequences".</summary>
public sealed class MarksTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly EntityComponent unit;
    private readonly EntityComponent enemy;

    public MarksTests()
    {
        game.Open("test/Sequences");
        // The match needs a few frames before its entities and fields can be read.
        game.RunFrames(3);
        var match = AnimationMatchData.Find().Entities!;
        (unit, enemy) = (match.Player1.Field!.Children[0], match.Player2.Field!.Children[0]);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The attacker gets the eye and its victim the skull. Both sides are announced separately, as
    /// attack and as defence.
    /// </summary>
    [Fact]
    public void Duel_MarksBothAsLongAsItLasts()
    {
        var fights = AnimationMatchData.Find().AttackEffects;
        fights.BeginAttack(unit.EntityID, enemy.EntityID);
        fights.BeginSpecialAttackEffect(unit.EntityID, enemy.EntityID, CombatEffectType.killer);
        fights.BeginDefend(enemy.EntityID, unit.EntityID);
        fights.BeginSpecialDefendEffect(enemy.EntityID, unit.EntityID, CombatEffectType.killer);
        game.RunFrames(2);
        Assert.Equal(["eye"], marksOf(unit));
        Assert.Equal(["skull"], marksOf(enemy));

        fights.Clear();
        game.RunFrames(2);
        // Clear starts the leaving but doesn't cut it short: two frames later the mark is still
        // there, and 60 frames after that it is gone.
        Assert.Equal(["eye"], marksOf(unit));
        game.RunFrames(60);
        Assert.Empty(marksOf(unit));
        Assert.Empty(marksOf(enemy));

        // The same mark comes and goes again.
        fights.BeginAttack(unit.EntityID, enemy.EntityID);
        fights.BeginSpecialAttackEffect(unit.EntityID, enemy.EntityID, CombatEffectType.killer);
        // Long enough to show that the new mark stays, and isn't taken away by the end of the old
        // one.
        game.RunFrames(30);
        Assert.Equal(["eye"], marksOf(unit));
        fights.Clear();
        game.RunFrames(60);
        Assert.Empty(marksOf(unit));
    }

    [Fact]
    public void SilencedUnit_LosesItsMarkAtOnce()
    {
        unit.SetAttribute(VantrelAttributes.Invulnerabilities, [Invulnerability.Damage]);
        game.RunFrames(2);
        Assert.Equal(["justice"], marksOf(unit));

        // Both changes come before the next frame. The mark must be gone after two frames, with
        // none of the slow leaving that a duel's mark has after Clear.
        unit.SetAttribute(VantrelAttributes.SuppressEffectList, ["Silenced"]);
        unit.SetAttribute(VantrelAttributes.Invulnerabilities, []);
        game.RunFrames(2);
        Assert.Empty(marksOf(unit));
    }

    /// <summary>It takes all the damage and stays, and nobody would understand that.</summary>
    [Fact]
    public void WhoeverIsSavedByASecondWind_ShowsWhatHasSavedThem()
    {
        // The keyword is the ability itself, the status says that it is working. The "life" mark
        // appears while both are set.
        unit.SetAttribute(VantrelAttributes.KeywordList, ["BattleSkillF"]);
        unit.SetAttribute(VantrelAttributes.StatusList, ["BattleSkillF"]);
        game.RunFrames(30);
        Assert.Equal(["life"], marksOf(unit));
        // The size while the unit merely has it, to compare with the size when it is used up.
        var small = marksIn(viewOf(unit))[0].Transform.Find("Face")!.LocalScale.X;

        // The status goes while the keyword stays, which counts as being saved. The face grows to
        // more than twice its size before the mark leaves.
        unit.SetAttribute(VantrelAttributes.StatusList, []);
        game.RunFrames(30);
        Assert.True(marksIn(viewOf(unit))[0].Transform.Find("Face")!.LocalScale.X > 2 * small);
        game.RunFrames(60);
        Assert.Empty(marksOf(unit));

        // What has brought it can also be lost. Then nobody was saved.
        unit.SetAttribute(VantrelAttributes.StatusList, ["BattleSkillF"]);
        game.RunFrames(30);
        Assert.Equal(["life"], marksOf(unit));
        // Here the keyword goes as well, so the loss of the status saves nobody and the mark
        // vanishes within two frames without growing.
        unit.SetAttribute(VantrelAttributes.KeywordList, []);
        unit.SetAttribute(VantrelAttributes.StatusList, []);
        game.RunFrames(2);
        Assert.Empty(marksOf(unit));
    }

    [Fact]
    public void Marks_FollowWhatTheySpeakOf()
    {
        // The mark shows the counter as its text, and has to follow when the number changes while
        // the mark is up.
        unit.SetAttribute(VantrelAttributes.KeywordICounters, 3);
        unit.SetAttribute(VantrelAttributes.StatusList, ["KeywordI"]);
        game.RunFrames(3);
        Assert.Equal(["3"], textsOf(unit));
        unit.SetAttribute(VantrelAttributes.KeywordICounters, 2);
        game.RunFrames(3);
        Assert.Equal(["2"], textsOf(unit));

        // One mark goes as another comes. After 60 frames the old one has left, so exactly one may
        // remain.
        unit.SetAttribute(VantrelAttributes.StatusList, []);
        unit.SetAttribute(VantrelAttributes.VfxTags, ["SpellRhythmMode"]);
        game.RunFrames(60);
        var mark = Assert.Single(marksIn(viewOf(unit)));
        // Looks through all the icons inside the mark, since "burst" needn't be the first one in
        // it.
        Assert.Contains(game.All<Icon>(), icon => icon.Symbol == "burst" && icon.Transform.IsWithin(mark.Transform));
    }

    /// <summary>The same mark stays as long as a unit is stunned, and pales in the last turn.</summary>
    [Fact]
    public void Stun_TellsThatItEnds()
    {
        unit.SetAttribute(VantrelAttributes.StatusList, ["Stunned"]);
        game.RunFrames(3);
        Assert.Equal(["daze"], marksOf(unit));
        // Taken from the first mark and read again below. Its colour can differ only if this very
        // panel has changed, so a second mark in its place wouldn't pass.
        var disc = marksIn(viewOf(unit))[0].Transform.Find("Face/Disc")!.GetComponent<Panel>()!;
        var bright = disc.Top;

        unit.SetAttribute(VantrelAttributes.StatusList, ["StunnedFading"]);
        game.RunFrames(3);
        Assert.Equal(["daze"], marksOf(unit));
        Assert.NotEqual(bright, disc.Top);

        unit.SetAttribute(VantrelAttributes.StatusList, []);
        game.RunFrames(60);
        Assert.Empty(marksOf(unit));
    }

    /// <summary>Views of units are used again: a mark that is going must not go on at the next unit.</summary>
    [Fact]
    public void ViewOfAnotherUnit_HasNoneOfTheOldMarks()
    {
        unit.SetAttribute(VantrelAttributes.Invulnerabilities, [Invulnerability.Damage]);
        game.RunFrames(30);
        // Two frames later the mark is on its way out but not gone, which is the moment at which
        // the view is handed on.
        unit.SetAttribute(VantrelAttributes.Invulnerabilities, []);
        game.RunFrames(2);
        var view = viewOf(unit);
        // Gives the unit's view to the enemy by changing what its provider shows. No frame runs
        // before the next check, so the marks have to be dropped during this assignment.
        view.Object.GetComponentInParents<SubscriptionProvider>()!.Data = enemy.Composition!;
        Assert.Empty(marksIn(view));
        game.RunFrames(60);
        // Marks may be kept for later use as long as they are inactive, so just the active ones
        // count.
        Assert.Empty(game.All<PlaymatTokenEffect>().FindAll(static mark => mark.Object.ActiveInHierarchy));
    }

    /// <summary>
    /// Finds the view by the data it shows, at each call, because views can change hands. Single
    /// throws unless exactly one view shows the unit.
    /// </summary>
    private RenderUnitTokenEffects viewOf(EntityComponent shown) => game.All<RenderUnitTokenEffects>().Single(view => view.Data == shown.Composition);

    private List<string> marksOf(EntityComponent shown) =>
        marksIn(viewOf(shown)).ConvertAll(static mark => mark.Object.GetComponentInChildren<Icon>()!.Symbol);

    private List<string> textsOf(EntityComponent shown) => marksIn(viewOf(shown)).ConvertAll(static mark => mark.Object.GetComponentInChildren<Text>()!.Value);

    /// <summary>
    /// Collects the marks beneath the view's object, so one that is moved elsewhere no longer
    /// counts as the unit's.
    /// </summary>
    private static List<PlaymatTokenEffect> marksIn(RenderUnitTokenEffects view)
    {
        var marks = new List<PlaymatTokenEffect>();
        view.Object.GetComponentsInChildren(marks);
        return marks;
    }
}
