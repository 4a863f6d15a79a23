namespace vantrel.runs;

/// <summary>Tells a screen or a deck editor which kind of draft it is about.</summary>
public sealed class DraftModeData(DraftModes mode) : DataComponent
{
    public DraftModes Mode => mode;

    public override string ToString() => $"DraftModeData: {mode}";
}
