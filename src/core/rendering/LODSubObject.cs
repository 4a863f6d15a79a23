namespace vrk.core.rendering;

/// <summary>Leaves its object out where the graphics quality is lower or higher than that. What the player chooses later counts for the next one.</summary>
public sealed class LODSubObject : Component
{
    [Authored]
    private int minimumQualityLevel;

    /// <summary>Counts as the lowest one if it lies below that.</summary>
    [Authored]
    private int maximumQualityLevel;

    protected override void OnCreated()
    {
        var level = Engine.Current.Drawing.QualityLevel;

        if (level < minimumQualityLevel || level > Math.Max(minimumQualityLevel, maximumQualityLevel))
        {
            Object.SetActive(false);
        }
    }
}
