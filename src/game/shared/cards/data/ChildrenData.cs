using vrk.core.match;

namespace vantrel.cards.data;

/// <summary>The data of one kind that the immediate children of something in a match have.</summary>
internal sealed class ChildrenData<T>(EntityComponent parent)
    where T : VersionedDataComponent
{
    private readonly List<T> all = [];
    private ulong listVersion;
    private ulong contentsVersion;

    /// <summary>Brings the list up to date.</summary>
    /// <returns>Whether anything is different since the last call.</returns>
    public bool Update()
    {
        var isChanged = listVersion != parent.Children.Version;

        if (isChanged)
        {
            listVersion = parent.Children.Version;
            all.Clear();

            foreach (var child in parent.Children)
            {
                if (child.Composition?.TryGetOne<T>() is { } data)
                {
                    all.Add(data);
                }
            }
        }

        var version = 0ul;

        foreach (var data in all)
        {
            version += data.Version;
        }

        isChanged |= contentsVersion != version;
        contentsVersion = version;
        return isChanged;
    }

    public List<T>.Enumerator GetEnumerator() => all.GetEnumerator();
}
