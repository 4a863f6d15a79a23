using vrk.core.binding.instantiation;
using vrk.engine.drawing;

namespace vantrel.puzzles;

/// <summary>Shows the collections of puzzles, and then the puzzles of the one that the player opens.</summary>
public sealed class PuzzleSelectView : VersionedSubscriber<PuzzleSelectModel>
{
    [Authored]
    private SceneObject categoryArea = null!;

    [Authored]
    private Transform categories = null!;

    [Authored]
    private SubscriptionProvider categoryPrefab = null!;

    [Authored]
    private SceneObject puzzleArea = null!;

    [Authored]
    private Transform puzzles = null!;

    [Authored]
    private SubscriptionProvider puzzlePrefab = null!;

    /// <summary>Shows the chosen puzzle.</summary>
    [Authored]
    private SubscriptionProvider panel = null!;

    [Authored]
    private Text title = null!;

    private readonly List<SceneObject> shown = [];
    private DataComposition? shownCategory;

    protected override ulong version => base.version + L.Version;

    public void SelectCategory(DataComposition? category) => Model!.SelectCategory(category);

    /// <summary>From the puzzles to their collections.</summary>
    public void ClearCategorySelection() => Model!.SelectCategory(null);

    protected override void modelChanged()
    {
        foreach (var category in Finder.FindOrThrow<PuzzleProvider>().All.Values)
        {
            InstantiateUtil.Instantiate(categoryPrefab, categories, zeroTransform: false).Data = category;
        }
    }

    protected override void dirtyUpdate()
    {
        var category = Model!.SelectedCategory;
        categoryArea.SetActive(category is null);
        puzzleArea.SetActive(category is not null);
        title.Value = category?.GetOne<NameLookup>().Name ?? L.LT("places.puzzles");

        if (category != shownCategory)
        {
            shownCategory = category;
            shown.ForEach(static old => old.Destroy());
            shown.Clear();

            foreach (var puzzle in category?.GetOne<PuzzleNodesData>().AllNodes ?? [])
            {
                var tile = InstantiateUtil.Instantiate(puzzlePrefab, puzzles, zeroTransform: false);
                tile.Data = puzzle;
                shown.Add(tile.Object);
            }
        }

        if (Model.SelectedPuzzle is { } chosen)
        {
            panel.Data = chosen;
        }
    }
}
