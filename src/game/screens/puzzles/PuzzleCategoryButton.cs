using vantrel.campaigns.nodes;
using vantrel.cards.render;
using vantrel.data;
using vrk.core.input.contexts;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.puzzles;

/// <summary>A collection of puzzles, which says how many of it are solved.</summary>
public sealed class PuzzleCategoryButton : Subscriber<PuzzleNodesData>
{
    [Authored]
    private Text title = null!;

    [Authored]
    private Text note = null!;

    [Authored]
    private Art picture = null!;

    private SubscriptionProvider screen = null!;

    public void SelectCategory() => screen.Data!.GetOne<PuzzleSelectModel>().SelectCategory(Data);

    protected override void start() => screen = SubscriptionProvider.GetParentProvider(this);

    protected override void modelChanged()
    {
        var all = Model!.AllNodes.ToArray();
        title.Value = Data!.GetOne<NameLookup>().Name ?? "";
        CardImage.Fill(picture, Data.GetOne<ImageLookup>());
        note.Value = L.LT("puzzles.solved", $"{all.Count(isSolved)}", $"{all.Length}");

        // Keys and gamepads begin where there is something left to solve.
        if (Finder.FindOrThrow<PuzzleProvider>().All.Values.FirstOrDefault(static one => !one.GetOne<PuzzleNodesData>().AllNodes.All(isSolved)) == Data)
        {
            Object.GetComponentInParents<CreateInputContext>()!.BeginAt(Object.GetComponentInChildren<Button>()!);
        }
    }

    private static bool isSolved(DataComposition puzzle) => puzzle.GetOne<IsCompleteData>().IsComplete;
}
