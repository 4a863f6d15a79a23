namespace vantrel.tips;

/// <summary>For a view of something of which there may be a tip.</summary>
public sealed class RaiseTipsOnDataSet : Subscriber
{
    [Authored]
    private string tipEventName = "";

    protected override void dataChanged() => TipProvider.RaiseIfAny(tipEventName, Data);
}
