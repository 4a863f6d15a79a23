using vantrel.data;
using vrk.core.archetypes;
using vrk.core.data;

namespace vantrel.looks.customizer;

/// <summary>One kind of looks on the player's table: all there are, and the one that stands there.</summary>
internal sealed class SelectionKind
{
    /// <param name="entries">The first one is empty where a deck can leave the choice to the player's account.</param>
    /// <param name="pile">That of a deck, in which its choice lies.</param>
    public SelectionKind(IReadOnlyList<DataComposition> entries, string pile)
    {
        (Entries, Pile) = (entries, pile);
        Model = new DataComposition(new BasicDataList(entries), Selected);
    }

    public IReadOnlyList<DataComposition> Entries { get; }

    public string Pile { get; }

    public SelectedData Selected { get; } = new();

    /// <summary>What the list of the kind shows.</summary>
    public DataComposition Model { get; }

    /// <summary>Null for the empty entry, and for none.</summary>
    public ArchetypeComponent? Archetype => Selected.Selected?.TryGetOne<ArchetypeComponent>();

    public DataComposition? Find(ArchetypeID? id) => Entries.FirstOrDefault(entry => entry.TryGetOne<ArchetypeComponent>()?.ArchetypeID == id);
}
