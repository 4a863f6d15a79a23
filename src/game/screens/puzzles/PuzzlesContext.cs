using vantrel.campaigns;
using vantrel.context;

namespace vantrel.puzzles;

/// <summary>What the player has done last among the puzzles.</summary>
public sealed class PuzzlesContext : DataComponent
{
    public CampaignID? LastPlayedCategoryID { get; set; }

    public CampaignID? LastPlayedPuzzleID { get; set; }

    public CampaignID? EntryCampaignID { get; set; }

    public bool SolvedLastPuzzle { get; set; }

    /// <summary>Null where the player isn't among the puzzles.</summary>
    public static PuzzlesContext? Find() => ContextObjectUtil.GetContextObjectByComponent<PuzzlesContext>(CreatePuzzlesContext.ContextName);

    /// <summary>The one that is there, or a new one, which lasts until the player leaves the puzzles.</summary>
    public static PuzzlesContext FindOrCreate()
    {
        if (Find() is null)
        {
            CommandUtil.Execute(new CreatePuzzlesContext());
        }

        return Find()!;
    }
}
