/*
 * Checks the signs that lasting states put beside units, by counting the signs in the scene before
 * and after a change. The constructor waits until the match is ready, gives player 1 the turn and
 * clears the unit's status, so that a test starts from a settled number. Each test then changes
 * attributes, phase, turn or place and lets 30 frames pass. The helper added expects exactly one
 * sign more than before and names its icon.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match.effects.conditions;
using vantrel.match.state;
using vrk.core.match;
using vrk.engine.drawing;

namespace vantrel.match.tests.effects;

/// <summary>What the signs beside units on the board of "test/Sequences" say.</summary>
public sealed class StatesTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly AnimationMatchData match;
    private readonly EntityComponent unit;

    public StatesTests()
    {
        game.Open("test/Sequences");
        match = AnimationMatchData.Find();
        game.RunUntil(() => match.Initialized);
        // The field can hold cards that aren't units, so the first real unit is looked for.
        unit = match.Entities!.Player1.Field!.Children.First(static card => card.TryGetOne<CardTypeData>()?.CardType == CardTypes.Unit);
        // Some signs depend on whose turn it is. With player 1 active, what hinders the unit in
        // this turn is shown.
        match.ActivePlayer.Value = match.Player1Entity!.OwningPlayerID;
        unit.SetAttribute(VantrelAttributes.StatusList, []);
        // Signs that go because of the cleared status need time to leave, or they would be in the
        // first count.
        game.RunFrames(30);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Signs_FollowTheUnitsState_OneAtATime()
    {
        var before = signs().Count;
        unit.SetAttribute(VantrelAttributes.SuppressEffectList, ["Silenced"]);
        Assert.Equal("silence", added(before));

        // What it can't do in this turn comes first.
        unit.SetAttribute(VantrelAttributes.StatusList, ["Dizzy"]);
        // Still one sign more than at the start: the clock has taken the place of the silence, not
        // joined it.
        Assert.Equal("clock", added(before));

        // In the opponent's turn the dizziness doesn't matter, so the silence, which has been
        // there all the time, shows again.
        match.ActivePlayer.Value = match.Player2Entity!.OwningPlayerID;
        Assert.Equal("silence", added(before));

        unit.SetAttribute(VantrelAttributes.SuppressEffectList, []);
        game.RunFrames(30);
        Assert.Equal(before, signs().Count);
    }

    [Fact]
    public void Water_GlowsWhileUnitsFight()
    {
        var (playmat, before) = (match.Entities!.Playmat!, signs().Count);
        // The phase is an attribute of the playmat, and the glow is counted as a sign like those
        // of units.
        playmat.SetAttribute(VantrelAttributes.Phase, Phases.BlockPhase);
        game.RunFrames(30);
        Assert.Equal(before + 1, signs().Count);

        playmat.SetAttribute(VantrelAttributes.Phase, Phases.MainPhase);
        game.RunFrames(30);
        Assert.Equal(before, signs().Count);
    }

    [Fact]
    public void Sign_GoesWithItsUnit()
    {
        var before = signs().Count;
        unit.SetAttribute(VantrelAttributes.SuppressEffectList, ["Silenced"]);
        Assert.Equal("silence", added(before));

        // The unit is still silenced, but a card in the hand gets no sign for it.
        match.Entities!.Player1.Hand!.AddChild(unit);
        game.RunFrames(30);
        Assert.Equal(before, signs().Count);
    }

    /// <summary>A pile of cards has room for one sign, and the card on top of it for one of its own.</summary>
    [Fact]
    public void HiddenCards_ShareASign()
    {
        var me = match.Entities!.Player1;
        // Three cards are in the pile before the effects are built, so the effects have to find a
        // state that is already there.
        discard(3);
        var before = signs().Count;
        game.Build<PersistedEffects>("""
            <PersistedEffects/>
            <Object><EffectRegistryElement effect="match/marks/Silenced"/><EntityTypeCondition validTypes="discard" relatives="parent"/><OwnershipEffectCondition/></Object>
            <Object>
              <EffectRegistryElement effect="match/marks/Arrived" onlyOnVisible="false" stackingCategory="pile"/><EntityTypeCondition validTypes="discard" relatives="parent"/>
              <OwnershipEffectCondition/>
            </Object>
            """);
        game.RunFrames(2);
        var all = signs();
        // Two effects on three cards could give six signs, but only three appear. The new ones are
        // the last in the list, and they are sorted by name because their order among each other
        // doesn't matter.
        Assert.Equal(["clock", "clock", "silence"], all[before..].Select(static sign => sign.Object.GetComponentInChildren<Icon>()!.Symbol).Order());

        // A fourth card in the pile must not bring another sign.
        discard(1);
        Assert.Equal(all.Count, signs().Count);

        void discard(int count)
        {
            for (var i = 0; i < count; i++)
            {
                // AddChild takes the card out of the hand, so the next one moves up to index 0.
                // The hand needs four cards for both calls.
                me.Discard!.AddChild(me.Hand!.Children[0]);
            }

            game.RunFrames(60);
        }
    }

    private List<PersistedEffect> signs() => game.All<PersistedEffect>();

    /// <summary>The one sign that wasn't there before.</summary>
    private string added(int before)
    {
        // The number must come from a moment without the sign, even if another sign is replaced.
        // The newest one is last in the list, and its icon is the answer.
        game.RunFrames(30);
        var all = signs();
        Assert.Equal(before + 1, all.Count);
        return all[^1].Object.GetComponentInChildren<Icon>()!.Symbol;
    }
}
