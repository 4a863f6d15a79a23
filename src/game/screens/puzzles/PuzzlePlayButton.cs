/*
 * Notes the selected puzzle in the PuzzlesContext and then starts its match, unless one is already
 * starting or a transition runs.
 */
using vantrel.campaigns;
using vantrel.campaigns.nodes;
using vantrel.navigation;
using vrk.core.ui;

namespace vantrel.puzzles;

/// <summary>Begins the chosen puzzle. It can be pressed again if nothing comes of that.</summary>
public sealed class PuzzlePlayButton : Subscriber<PuzzleSelectModel>, ISelectableValidator
{
    /// <summary>
    /// The last command begun. Validate refuses until it is Completed, then allows another press.
    /// </summary>
    private PlayPuzzleGame? playing;

    public bool Validate => Model?.SelectedPuzzle?.GetOne<NodeData>().Status is OpponentStatus.Available or OpponentStatus.Complete
        && playing is not { Completed: false } && !Finder.FindOrThrow<TransitionMutex>().Transitioning;

    public bool enabled => Enabled;

    public void PlayPuzzle()
    {
        // Validate doesn't look at the category, so the pattern asks for it too.
        if (!Validate || Model is not { SelectedCategory: { } category, SelectedPuzzle: { } puzzle })
        {
            return;
        }

        var (context, node) = (PuzzlesContext.FindOrCreate(), puzzle.GetOne<NodeData>());
        // PuzzleCategoryButton reads this ID to decide where keys begin. SolvedLastPuzzle is
        // reset, lest an earlier success count for this puzzle.
        context.LastPlayedCategoryID = category.GetOne<CampaignData>().CampaignID;
        (context.LastPlayedPuzzleID, context.EntryCampaignID, context.SolvedLastPuzzle) = (node.Node, node.EntryCampaignID, false);
        CommandUtil.Execute(playing = new PlayPuzzleGame(node.EntryCampaignID!, node.Node));
    }
}
