/*
 * Shows either the collections or the puzzles of one of them, depending on whether
 * PuzzleSelectModel has a SelectedCategory. The public methods hand choices to the model, and
 * dirtyUpdate then draws the areas, title, pages and panel from it. The list of collections is
 * filled in modelChanged instead, so a choice within the same model doesn't rebuild it.
 */
using vantrel.campaigns.nodes;
using vrk.engine.drawing;

namespace vantrel.puzzles;

/// <summary>Shows the collections of puzzles, and then the puzzles of the one that the player opens.</summary>
public sealed class PuzzleSelectView : VersionedSubscriber<PuzzleSelectModel>
{
    [Authored]
    private SceneObject categoryArea = null!;

    [Authored]
    private PuzzlePages categories = null!;

    [Authored]
    private SceneObject puzzleArea = null!;

    [Authored]
    private PuzzlePages puzzles = null!;

    /// <summary>Shows the chosen puzzle.</summary>
    [Authored]
    private SubscriptionProvider panel = null!;

    [Authored]
    private Text title = null!;

    private DataComposition? shownCategory;

    /// <summary>
    /// The title can come from L, so a change there has to cause an update even if the model stays
    /// the same.
    /// </summary>
    protected override ulong version => base.version + L.Version;

    public void SelectCategory(DataComposition? category) => Model!.SelectCategory(category);

    /// <summary>From the puzzles to their collections.</summary>
    public void ClearCategorySelection() => Model!.SelectCategory(null);

    public void IncrementNodePage()
    {
        puzzles.Event_IncrementDisplay();
        chooseInSight();
    }

    public void DecrementNodePage()
    {
        puzzles.Event_DecrementDisplay();
        chooseInSight();
    }

    protected override void modelChanged() => categories.Show([.. Finder.FindOrThrow<PuzzleProvider>().InOrder], Model!.SelectedCategory);

    protected override void dirtyUpdate()
    {
        var category = Model!.SelectedCategory;
        categoryArea.SetActive(category is null);
        puzzleArea.SetActive(category is not null);
        title.Value = category?.GetOne<NameLookup>().Name ?? L.LT("places.puzzles");

        // Choosing a puzzle dirties the model too. Without this check, each such choice would fill
        // the pages again.
        if (category != shownCategory)
        {
            shownCategory = category;
            puzzles.Show([.. category?.GetOne<PuzzleNodesData>().AllNodes ?? []], Model.SelectedPuzzle);
        }

        if (Model.SelectedPuzzle is { } chosen)
        {
            panel.Data = chosen;
        }
    }

    /// <summary>What can be played is always in sight.</summary>
    private void chooseInSight()
    {
        // A chosen puzzle that is still on the page stays chosen. Otherwise NextOf takes the
        // page's first available one, or simply its first.
        if (!puzzles.InSight.Contains(Model!.SelectedPuzzle))
        {
            Model.SelectPuzzle(PuzzleSelectModel.NextOf(puzzles.InSight));
        }
    }
}
