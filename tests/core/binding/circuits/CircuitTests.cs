using vrk.core.binding.circuits;
using vrk.testing;

namespace vrk.core.tests.binding.circuits;

public sealed class CircuitTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Gates_CanBeWiredInAScene()
    {
        var gates = game.Build<InvertBool>(
            "<InvertBool inverseValue='@split.Input_BoolValue'/>"
            + "<BoolEvents id='split' onInputTrue='@a.SetActive(false)' onInputFalse='@b.SetActive(false)'/><Object id='a'/><Object id='b'/>");

        // False is inverted to true on its way to split, which fires onInputTrue: a is turned off
        // and b stays on.
        gates.Input_BoolValue(false);

        Assert.False(gates.Transform.Find("a")!.Object.ActiveSelf);
        Assert.True(gates.Transform.Find("b")!.Object.ActiveSelf);
    }

    [Fact]
    public void Data_IsPassedOnWhenItIsAskedFor()
    {
        var events = game.Build<DataCompositionEvents>(
            "<SubscriptionProvider/><DataCompositionEvents dataCompositionEvents='@other.Data'/><Object><SubscriptionProvider id='other'/></Object>");
        // The test relies on All giving the outer provider first and the nested one second.
        var (own, other) = (game.All<SubscriptionProvider>()[0], game.All<SubscriptionProvider>()[1]);
        own.Data = new DataComposition();
        // The frame brings the data to the events component, but nothing may be passed on until
        // the event is fired.
        game.RunFrame();
        Assert.Null(other.Data);
        events.Event_FireEvent();
        Assert.Same(own.Data, other.Data);
    }

    /// <summary>
    /// The last number is the real time of the first tick: offset 0.25 and interval 0.5 make 0.75
    /// seconds. At half speed the game's time needs 1.5 real seconds for that, while unscaled time
    /// still needs 0.75, in fixed steps too.
    /// </summary>
    [Theory]
    [InlineData("frame", "game", 1, 0.75)]
    [InlineData("lateFrame", "game", 1, 0.75)]
    [InlineData("fixedStep", "game", 1, 0.75)]
    [InlineData("frame", "game", 0.5f, 1.5)]
    [InlineData("frame", "unscaled", 0.5f, 0.75)]
    [InlineData("fixedStep", "unscaled", 0.5f, 0.75)]
    public void Ticker_TicksInItsOwnTime(string updateType, string timeSpace, float scale, double first)
    {
        game.Engine.Clock.Scale = scale;
        var ticker = game.Build<Ticker>(
            $"<Ticker deltaTickSecs='0.5' startOffsetSecs='0.25' updateType='{updateType}' timeSpace='{timeSpace}' onTick='@note.Take'/><NumberNote id='note'/>");
        var ticks = ticker.GetComponent<NumberNote>()!.Ticks;

        var passed = 0.0;

        // The limit of ten seconds ends the loop if the ticker never ticks.
        while (ticks.Count < 3 && passed < 10)
        {
            game.RunFrame(0.02);
            passed += 0.02;
        }

        Assert.Equal([0, 1, 2], ticks);
        // The third tick comes two intervals, together one second of the ticker's time, after the
        // first. In real time that second is first / 0.75, so the sum is 1.75, or 3.5 at half
        // speed. The tolerance covers the length of the frames and fixed steps.
        Assert.Equal(first + (first / 0.75), passed, 0.1);
    }

    [Fact]
    public void ListSize_IsReportedWheneverTheListChanges()
    {
        var list = new FixedList();
        var report = game.Build<ReportDataListSize>("<SubscriptionProvider/><ReportDataListSize dataListSize='@note.Take'/><NumberNote id='note'/>");
        report.GetComponent<SubscriptionProvider>()!.Data = new DataComposition(list);
        game.RunFrame();

        list.DataList.Add(new DataComposition());
        // The first frame reported the empty list as 0; the added item must be reported once,
        // although two frames run.
        game.RunFrames(2);

        Assert.Equal([0, 1], report.GetComponent<NumberNote>()!.Ticks);
    }

    /// <summary>
    /// Both groups have to hold, and an empty group holds by itself. The number 3 is big but not
    /// even: it fails matchAll with both conditions, passes matchAny with both, and fails the last
    /// case because even stands alone in matchAny.
    /// </summary>
    [Theory]
    [InlineData("", "", 3, "yes")]
    [InlineData("@big, @even", "", 4, "yes")]
    [InlineData("@big, @even", "", 3, "no")]
    [InlineData("", "@big, @even", 3, "yes")]
    [InlineData("@big", "@even", 3, "no")]
    public void Conditions_ChooseTheEvent(string all, string any, int number, string chosen)
    {
        var conditions = game.Build<NumberConditions>(
            $"<NumberConditions matchAll='{all}' matchAny='{any}' onSuccess='@yes.Take' onFail='@no.Take'/><Big id='big'/><Even id='even'/>"
            + "<Object id='yes'><NumberNote/></Object><Object id='no'><NumberNote/></Object>");

        conditions.CheckConditions(number);

        Assert.Equal([number], conditions.Transform.Find(chosen)!.GetComponent<NumberNote>()!.Ticks);
    }

    public sealed class NumberNote : Component
    {
        public List<int> Ticks { get; } = [];

        public void Take(int number) => Ticks.Add(number);
    }

    private sealed class FixedList : DataListLookup
    {
        public override IVersionedList<DataComposition> DataList { get; } = new VersionedList<DataComposition>();
    }

    public abstract class NumberCondition : Condition<int>;

    public sealed class Big : NumberCondition
    {
        public override bool Matches(int item) => item > 2;
    }

    public sealed class Even : NumberCondition
    {
        public override bool Matches(int item) => item % 2 == 0;
    }

    /// <summary>
    /// Closing the generic type gives the markup a plain name for it, and lets the attributes take
    /// any NumberCondition.
    /// </summary>
    public sealed class NumberConditions : KorrinEventConditions<int, NumberCondition, KorrinEventInt>;
}
