using vantrel.campaigns;
using vantrel.campaigns.nodes;
using vantrel.cards.render;
using vantrel.data;
using vrk.core.input.contexts;
using vrk.core.ui;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.puzzles;

/// <summary>A collection of puzzles, which says how many of it are solved, or what has to come before it. A lamp burns once all are.</summary>
public sealed class PuzzleCategoryButton : Subscriber<PuzzleNodesData>, ISelectableValidator
{
    [Authored]
    private Text title = null!;

    [Authored]
    private Text note = null!;

    [Authored]
    private Art picture = null!;

    [Authored]
    private SceneObject complete = null!;

    [Authored]
    private SceneObject locked = null!;

    private SubscriptionProvider screen = null!;

    public bool Validate => !locked.ActiveSelf;

    public bool enabled => Enabled;

    public void SelectCategory()
    {
        screen.Data!.GetOne<PuzzleSelectModel>().SelectCategory(Data);
        beginHere();
    }

    protected override void start() => screen = SubscriptionProvider.GetParentProvider(this);

    protected override void modelChanged()
    {
        var (puzzles, all) = (Finder.FindOrThrow<PuzzleProvider>(), Model!.AllNodes.ToArray());
        var before = puzzles.FindBefore(Data!.GetOne<CampaignData>());
        title.Value = Data.GetOne<NameLookup>().Name ?? "";
        CardImage.Fill(picture, Data.GetOne<ImageLookup>());
        note.Value = before is null
            ? L.LT("puzzles.solved", $"{all.Count(isSolved)}", $"{all.Length}")
            : L.LT("road.choice.locked", before.GetOne<NameLookup>().Name ?? "");
        locked.SetActive(before is not null);
        complete.SetActive(before is null && all.All(isSolved));

        // It is where the player was, or else where there is something left to solve.
        var first = PuzzlesContext.Find()?.LastPlayedCategoryID
            ?? puzzles.InOrder.FirstOrDefault(static category => category.GetOne<PuzzleNodesData>().GetFirstAvailableNode() is not null)
                ?.GetOne<CampaignData>().CampaignID;

        if (first == Data.GetOne<CampaignData>().CampaignID)
        {
            beginHere();
        }
    }

    /// <summary>Keys and gamepads do, also when the player comes back from its puzzles.</summary>
    private void beginHere() => Object.GetComponentInParents<CreateInputContext>()!.BeginAt(this.GetComponentOrThrow<Button>());

    private static bool isSolved(DataComposition puzzle) => puzzle.GetOne<IsCompleteData>().IsComplete;
}
