namespace vantrel.runs;

/// <summary>The player himself on the screen of a run, beside his opponents.</summary>
public sealed class EventPlayerData : DataComponent
{
    public DataComposition Data { get; } = new();
}
