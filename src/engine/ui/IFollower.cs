namespace vrk.engine.ui;

/// <summary>Something that keeps in line with the places and sizes of other things.</summary>
internal interface IFollower
{
    /// <summary>Called in every frame when layout is done.</summary>
    void Follow();
}
