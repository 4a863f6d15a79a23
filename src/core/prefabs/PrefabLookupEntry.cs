namespace vrk.core.prefabs;

public class PrefabLookupEntry
{
    /// <summary>The name that the template is loaded by.</summary>
    [Authored]
    public string ResourcePath = "";
}

/// <inheritdoc/>
public class PrefabLookupEntry<MetaType> : PrefabLookupEntry
{
    /// <summary>What the template is for.</summary>
    [Authored]
    public MetaType Metadata;

    public PrefabLookupEntry(MetaType metadata, string resourcePath)
    {
        Metadata = metadata;
        ResourcePath = resourcePath;
    }
}
