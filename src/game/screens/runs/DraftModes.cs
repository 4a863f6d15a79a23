namespace vantrel.runs;

/// <summary>The kinds of runs for which players pick their cards.</summary>
public enum DraftModes
{
    VantrelPvEForge = 0,
    VantrelPvPForge = 1,
    VantrelPvEDraft = 2,
    VantrelPvPDraft = 3,
    VantrelTournamentDraft = 4,
    VantrelCrucible = 5,
}
