namespace vantrel.campaigns.nodes;

/// <summary>One yes or no about something that has several, so that views can watch it alone.</summary>
public abstract class FlagData(bool value) : VersionedDataComponent
{
    protected bool flag
    {
        get;
        set => change(ref field, value);
    } = value;

    public override string ToString() => $"{GetType().Name} - {GetType().Name[..^"Data".Length]}: {flag}";
}

public sealed class IsAvailableData(bool isAvailable) : FlagData(isAvailable)
{
    public bool IsAvailable { get => flag; set => flag = value; }
}

public sealed class IsCompleteData(bool isComplete) : FlagData(isComplete)
{
    public bool IsComplete { get => flag; set => flag = value; }
}

public sealed class IsHiddenData(bool isHidden) : FlagData(isHidden)
{
    public bool IsHidden { get => flag; set => flag = value; }
}
