namespace vrk.core.binding;

/// <summary>One step of loading, for the player to follow.</summary>
public class LoadableDataViewModel(string description) : VersionedModel
{
    private string description = description;
    private float progress;

    /// <summary>For the views' own use.</summary>
    public bool viewDisplaying;

    public string Description
    {
        get => description;
        set
        {
            description = value;
            markDirty();
        }
    }

    /// <summary>From 0 to 1.</summary>
    public float Progress
    {
        get => progress;
        set
        {
            progress = value;
            markDirty();
        }
    }

    public override string ToString() => $"LoadableDataViewModel ({description})";
}
