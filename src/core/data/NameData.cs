using vrk.core.attributes;

namespace vrk.core.data;

/// <summary>
/// A name in the player's language, from an attribute. It is looked up again when the attribute or the texts change.
/// </summary>
public sealed class NameData(LiveAttribute<LocalizableText> nameAttr) : NameLookup
{
    private string? cachedDisplayName;

    /// <summary>0 while nothing is cached.</summary>
    private ulong cachedNameVersion;

    private ulong cachedTextsVersion;

    public override ulong Version => base.Version + nameAttr.Version;

    public LocalizableText? Value => nameAttr.Value;

    /// <summary>The name's key, or an empty text.</summary>
    public string UnlocalizedName => Value?.ID ?? "";

    public static NameData? Get(DataComposition composition) => composition.TryGetOne<NameData>();

    public void CacheName()
    {
        if (cachedNameVersion != Version || cachedTextsVersion != L.Version)
        {
            cachedNameVersion = Version;
            cachedTextsVersion = L.Version;
            cachedDisplayName = Value?.DisplayText;
        }
    }

    public void ClearCache()
    {
        cachedDisplayName = null;
        cachedNameVersion = 0;
    }

    public override DataComponent Clone() =>
        new NameData(nameAttr)
        {
            cachedDisplayName = cachedDisplayName,
            cachedNameVersion = cachedNameVersion,
            cachedTextsVersion = cachedTextsVersion,
        };

    public override string ToString() => $"NameData - Name: {Name}";

    protected override string? name()
    {
        CacheName();
        return cachedDisplayName;
    }
}
