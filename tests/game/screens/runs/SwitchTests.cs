using vantrel.campaigns.nodes;
using vantrel.cards;
using vantrel.data;
using vantrel.runs;
using vrk.core.binding;
using vrk.core.data;
using vrk.engine.ui;

namespace vantrel.tests.runs;

/// <summary>What screens of runs show by the state of a round, and by the mode.</summary>
public sealed class SwitchTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("<SetActiveFromWin objectsToSetActiveStatus='@shown'/>", "Complete")]
    [InlineData("<WinLoss win='@shown' loss='@other'/>", "Complete")]
    [InlineData("<WinLoss win='@other' loss='@shown'/>", "Lost")]
    [InlineData("<SelectedEventPlayer playerPanel='@panel' defeatedOpponentPanel='@shown.provider'/>", "Complete Lost")]
    public void Object_IsShownInSomeStates(string view, string states)
    {
        var provider = game.Build<SubscriptionProvider>(
            $"<SubscriptionProvider/>{view}<Object id='shown' name='Shown'><SubscriptionProvider id='provider'/></Object><Object id='other'><SubscriptionProvider id='panel'/></Object>".Replace("@shown.provider", "@provider", StringComparison.Ordinal));
        var round = new RoundData();
        var data = new DataComposition(round);
        data.Add(new SelectedData(data));
        provider.Data = data;

        foreach (var state in Enum.GetValues<OpponentStatus>())
        {
            round.RoundState = state;
            data.GetOne<SelectedData>().Selected = null;
            data.GetOne<SelectedData>().Selected = data;
            game.RunFrame();
            Assert.Equal((state, states.Split(' ').Contains($"{state}")), (state, provider.Transform.Find("Shown")!.Object.ActiveSelf));
        }
    }

    [Theory]
    [InlineData("<SetInteractableWithLoss/>", "Lost")]
    [InlineData("<DisableWhenUnavailable/>", "Complete Lost")]
    public void Control_CanBeUsedInSomeStates(string view, string states)
    {
        var provider = game.Build<SubscriptionProvider>($"<Canvas/><SubscriptionProvider/><Button/>{view}");
        var round = new RoundData();
        provider.Data = new DataComposition(round);

        foreach (var state in Enum.GetValues<OpponentStatus>())
        {
            round.RoundState = state;
            game.RunFrame();
            Assert.Equal((state, states.Split(' ').Contains($"{state}")), (state, provider.GetComponentOrThrow<Button>().Interactable));
        }
    }

    /// <summary>Those who have won stand behind the line once more.</summary>
    [Theory]
    [InlineData("Complete Available Lost", 1)]
    [InlineData("Complete Complete Lost", 1)]
    [InlineData("Complete Unavailable Lost Lost", 3)]
    public void WhoeverIsNext_OrHasEndedTheRun_IsShown(string states, int shown)
    {
        var provider = game.Build<SubscriptionProvider>(
            "<SubscriptionProvider/><NextOpponent opponent='@opponent'/><Object name='Opponent'><SubscriptionProvider id='opponent'/></Object>");
        var rounds = new RoundListData();
        rounds.Rounds.Set(states.Split(' ').Select(static state => new DataComposition(new RoundData { RoundState = Enum.Parse<OpponentStatus>(state) })));
        provider.Data = new DataComposition(rounds);
        game.RunFrame();
        Assert.Same(rounds.Rounds[shown], provider.Transform.Find("Opponent")!.GetComponentOrThrow<SubscriptionProvider>().Data);
    }

    [Fact]
    public void ObjectsOfAMode_AreShownInThatOne()
    {
        var provider = game.Build<SubscriptionProvider>("""
            <SubscriptionProvider/><TriggerEventFromGameModeChanged onGameModeChanged="@toggle.Event_HandleGameModeChanged"/>
            <ToggleObjectsFromGameModeChange id="toggle" rankedObjectsToSet="@ranked" gauntletObjectsToSet="@gauntlet"/>
            <Object id="ranked" name="Ranked"/><Object id="gauntlet" name="Gauntlet"/>
            """);

        foreach (var mode in new[] { GameModes.Ranked, GameModes.Gauntlet, GameModes.Event })
        {
            provider.Data = new DataComposition(new GameModeData(mode));
            game.RunFrame();
            Assert.Equal(
                (mode == GameModes.Ranked, mode == GameModes.Gauntlet), (provider.Transform.Find("Ranked")!.Object.ActiveSelf, provider.Transform.Find("Gauntlet")!.Object.ActiveSelf));
        }
    }
}
