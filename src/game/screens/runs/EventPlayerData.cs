namespace vantrel.runs;

/// <summary>The player on the screen of a run, beside their opponents.</summary>
public sealed class EventPlayerData : DataComponent
{
    public DataComposition Data { get; } = new();
}
