namespace vantrel.runs.switches;

/// <summary>The level of a totem that is a prize.</summary>
public sealed class TotemLevelData(int level) : DataComponent
{
    public int Level => level;
}
