namespace vrk.core.tests.binding;

/// <summary>Notes what it renders, and the other steps of its life.</summary>
public sealed class CounterView : VersionedSubscriber<Counter>
{
    public List<string> Steps { get; } = [];

    protected override void start() => Steps.Add("start");

    protected override void dataChanged() => Steps.Add("data");

    protected override void modelChanged() => Steps.Add("model");

    protected override void dirtyUpdate() => Steps.Add($"{Model!.Value}");

    protected override void onDestroy() => Steps.Add("end");
}
