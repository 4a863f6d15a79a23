using System.Diagnostics.CodeAnalysis;
using vrk.engine.content;

namespace vrk.core.prefabs;

/// <summary>A table of templates, each with what it is for.</summary>
public abstract class PrefabLookup : Asset
{
    /// <summary>Where the templates lie that the content's makers put into the table.</summary>
    [Authored]
    public string folder = "";

    /// <summary>The folders, below <see cref="PathRoot"/>, whose templates belong into the table.</summary>
    public virtual string[] Folders => [folder];

    public virtual string PathRoot => "Assets/content/OnDemandContent/";

    public abstract int EntryCount { get; }

    /// <summary>The component by which a template says what it is for.</summary>
    public abstract Type GetMonoType();

    public abstract Type GetMetaType();
}

/// <inheritdoc/>
/// <typeparam name="MetaType">Says what a template is for.</typeparam>
public abstract class PrefabLookup<MetaType> : PrefabLookup
{
    /// <summary>Those that fit fewer cases come first.</summary>
    protected abstract IEnumerable<PrefabLookupEntry<MetaType>> baseEntries { get; }

    public override Type GetMetaType() => typeof(MetaType);

    /// <summary>Finds what fits best.</summary>
    public bool TryGetFirst(IMetadataMatcher<MetaType> matcher, [NotNullWhen(true)] out PrefabLookupEntry<MetaType>? entry)
    {
        entry = baseEntries.FirstOrDefault(entry => matcher.Match(entry.Metadata));
        return entry is not null;
    }

    /// <summary>Adds all that fits, the best first.</summary>
    public void GetAll(IMetadataMatcher<MetaType> matcher, ICollection<PrefabLookupEntry<MetaType>> matches)
    {
        foreach (var entry in baseEntries)
        {
            if (matcher.Match(entry.Metadata))
            {
                matches.Add(entry);
            }
        }
    }
}

/// <inheritdoc/>
/// <typeparam name="MetaType">Says what a template is for.</typeparam>
/// <typeparam name="MonoType">The component by which a template says so.</typeparam>
public abstract class PrefabLookup<MetaType, MonoType> : PrefabLookup<MetaType>
{
    public override Type GetMonoType() => typeof(MonoType);

    /// <summary>Fills the table with templates, by what they say themselves and the names that they are loaded by.</summary>
    public abstract void SetEntries(IEnumerable<KeyValuePair<MonoType, string>> newEntries);
}
