using vantrel.campaigns.nodes;

namespace vantrel.puzzles;

/// <summary>What the screen of the puzzles shows: the collections, or one of them with one puzzle chosen.</summary>
public sealed class PuzzleSelectModel : VersionedDataComponent
{
    private readonly PuzzleProvider puzzles = Finder.FindOrThrow<PuzzleProvider>();

    /// <summary>Begins where the player was.</summary>
    public PuzzleSelectModel()
    {
        if (PuzzlesContext.Find() is not { LastPlayedCategoryID: { } category, LastPlayedPuzzleID: { } last } context
            || !puzzles.All.TryGetValue(category, out var known))
        {
            return;
        }

        var all = puzzlesOf(known);
        var index = Array.FindIndex(all, puzzle => puzzle.GetOne<NodeData>().Node == last);
        SelectedCategory = known;
        SelectedPuzzle = all.ElementAtOrDefault(context.SolvedLastPuzzle && index < all.Length - 1 ? index + 1 : Math.Max(index, 0));
    }

    /// <summary>Null while the collections are shown.</summary>
    public DataComposition? SelectedCategory { get; private set; }

    public DataComposition? SelectedPuzzle { get; private set; }

    /// <summary>What the player has yet to solve, and can; the first one if there is nothing of that kind.</summary>
    public static DataComposition? NextOf(IEnumerable<DataComposition> puzzles) =>
        puzzles.FirstOrDefault(static puzzle => puzzle.GetOne<IsAvailableData>().IsAvailable) ?? puzzles.FirstOrDefault();

    /// <summary>Chooses in it what the player has yet to solve.</summary>
    public void SelectCategory(DataComposition? category)
    {
        if (category == SelectedCategory)
        {
            return;
        }

        SelectedCategory = category;
        SelectedPuzzle = category is null ? null : NextOf(puzzlesOf(category));
        markDirty();
    }

    public void SelectPuzzle(DataComposition? puzzle)
    {
        if (puzzle != SelectedPuzzle)
        {
            SelectedPuzzle = puzzle;
            markDirty();
        }
    }

    private static DataComposition[] puzzlesOf(DataComposition category) => [.. category.GetOne<PuzzleNodesData>().AllNodes];
}
