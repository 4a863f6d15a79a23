namespace vrk.core.streaming;

/// <summary>Something that viewers see, in the order in which it lies in the hand.</summary>
public interface ITwitchDataCollector : IVersionedModel, IComparable<ITwitchDataCollector>
{
    /// <summary>As it is sent.</summary>
    object GetData();
}
