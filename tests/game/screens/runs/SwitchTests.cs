/*
 * Checks two pieces of markup that choose what to show from the data of a SubscriptionProvider:
 * NextOpponent passes one round on to the object it names by id, and KorrinEventsForGameModes
 * fires the event of a mode. Each test builds a small tree in a HeadlessGame, sets provider.Data,
 * runs a frame so that the data reaches the tree, and then reads the tree.
 */
using vantrel.campaigns.nodes;
using vantrel.cards;
using vantrel.data;
using vantrel.runs;
using vrk.core.binding;

namespace vantrel.tests.runs;

/// <summary>What screens of runs show by the state of a round, and by the mode.</summary>
public sealed class SwitchTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Those who have won stand behind the line once more.</summary>
    [Theory]
    [InlineData("Complete Available Lost", 1)]
    [InlineData("Complete Complete Lost", 1)]
    [InlineData("Complete Unavailable Lost Lost", 3)]
    public void WhoeverIsNext_OrHasEndedTheRun_IsShown(string states, int shown)
    {
        var provider = game.Build<SubscriptionProvider>(
            "<SubscriptionProvider/><NextOpponent opponent='@opponent'/><Object name='Opponent'><SubscriptionProvider id='opponent'/></Object>");
        // The index counts from zero over the states in their order: in "Complete Unavailable Lost
        // Lost" 3 is the last Lost, not the first.
        var rounds = new RoundListData();
        rounds.Rounds.Set(states.Split(' ').Select(static state => new DataComposition(new RoundData { RoundState = Enum.Parse<OpponentStatus>(state) })));
        provider.Data = new DataComposition(rounds);
        game.RunFrame();
        Assert.Same(rounds.Rounds[shown], provider.Transform.Find("Opponent")!.GetComponentOrThrow<SubscriptionProvider>().Data);
    }

    [Fact]
    public void ScreenThatSeveralRunsShare_LooksAsTheOneThatItShows()
    {
        var provider = game.Build<SubscriptionProvider>("""
            <SubscriptionProvider/>
            <KorrinEventsForGameModes>
              <EventsByMode><ModeToEvent gameMode="Forge" event="@forge.SetActive(true)"/></EventsByMode>
            </KorrinEventsForGameModes>
            <Object id="forge" name="Forge" active="false"/>
            """);

        // Gauntlet comes first because the only event here switches the object on and nothing
        // switches it off.
        foreach (var mode in new[] { GameModes.Gauntlet, GameModes.Forge })
        {
            provider.Data = new DataComposition(new GameModeData(mode));
            game.RunFrame();
            Assert.Equal(mode == GameModes.Forge, provider.Transform.Find("Forge")!.Object.ActiveSelf);
        }
    }
}
