using System.Globalization;
using System.Text;
using vantrel.decks.model;

namespace vantrel.decks.edit.lists;

/// <summary>Several piles of a deck, of which players see one at a time.</summary>
/// <param name="sources">The piles, in the order in which they are shown together.</param>
public abstract class MultisourceDeckEditList(params ICardSource[] sources) : VersionedDataComponent
{
    private readonly SessionProvider session = Finder.FindOrThrow<SessionProvider>();
    private ArchetypeSourceData.Sources archetypeSource = ArchetypeSourceData.Sources.Deck;
    private ulong cachedVersion;

    /// <summary>The pile that is shown.</summary>
    public ArchetypeSourceData.Sources ArchetypeSource
    {
        get => archetypeSource;
        set
        {
            archetypeSource = value;
            markDirty();
        }
    }

    /// <exception cref="InvalidOperationException">The deck has no such pile.</exception>
    public IReadOnlyList<ArchetypeStack> Items => shownSource.Items;

    /// <inheritdoc cref="Items"/>
    public int TotalCardCount => shownSource.TotalCardCount;

    public IEnumerable<ArchetypeStack> AllSourceItems => sources.SelectMany(static source => source.Items);

    public int AllSourcesItemCount => AllSourceItems.Sum(static stack => stack.Count);

    /// <summary>When the session ends, views keep what they show.</summary>
    public override ulong Version
    {
        get
        {
            if (session.Initialized)
            {
                cachedVersion = base.Version;

                foreach (var source in sources)
                {
                    cachedVersion += source.StackVersion + source.CountsVersion;
                }
            }

            return cachedVersion;
        }
    }

    /// <summary>All piles.</summary>
    protected ICardSource[] piles => sources;

    private ICardSource shownSource => Array.Find(sources, source => source.ArchetypeSource == archetypeSource)
        ?? throw new InvalidOperationException($"Archetype source of {archetypeSource} not found!");

    public IEnumerable<ArchetypeStack> GetSourceItems(ArchetypeSourceData.Sources pile) =>
        sources.Where(source => source.ArchetypeSource == pile).SelectMany(static source => source.Items);

    public int SingleSourceItemCount(ArchetypeSourceData.Sources pile) => GetSourceItems(pile).Sum(static stack => stack.Count);

    public override string ToString()
    {
        var text = new StringBuilder($"[{base.ToString()}:");

        foreach (var source in sources)
        {
            text.Append(CultureInfo.InvariantCulture, $"\n\t{source.ArchetypeSource} ({source.TotalCardCount})");
        }

        return text.Append(']').ToString();
    }
}
