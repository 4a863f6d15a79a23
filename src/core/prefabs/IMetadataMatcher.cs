namespace vrk.core.prefabs;

/// <summary>Knows what is needed, and so which templates are for it. Its text names that in the log.</summary>
public interface IMetadataMatcher<MetaType>
{
    bool Match(MetaType metadata);
}
