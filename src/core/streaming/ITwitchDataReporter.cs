namespace vrk.core.streaming;

/// <summary>Knows something of a thing that viewers see.</summary>
public interface ITwitchDataReporter : IVersionedModel
{
    IEnumerable<KeyValuePair<string, object?>> GetData();
}
