using System.Collections;
using vantrel.campaigns.nodes;
using vantrel.match.state;
using vantrel.navigation;
using vrk.core.match;

namespace vantrel.puzzles;

/// <summary>Leads the player from a puzzle back to its collection, where the next one is chosen if they have solved it.</summary>
public sealed class ReturnToPuzzles(CurrentMatch match) : Command
{
    private readonly SolitaireID? game = match.SolitaireID;
    private readonly bool hasSolved = match.DidLocalPlayerWin();

    protected override IEnumerator execute()
    {
        if (game is not null && Finder.FindOrThrow<PuzzleProvider>().Find(game) is var (category, puzzle))
        {
            var (context, node) = (PuzzlesContext.FindOrCreate(), puzzle.GetOne<NodeData>());
            (context.LastPlayedCategoryID, context.LastPlayedPuzzleID, context.EntryCampaignID) = (category, node.Node, node.EntryCampaignID);
            context.SolvedLastPuzzle = hasSolved;
        }
        else
        {
            Log.Warning($"Failed to reconstruct puzzles context using solitaire id {game}.");
        }

        yield return new SceneTransition(VtrScenes.Puzzles);
    }
}
