namespace vantrel.tournaments.older;

/// <summary>Where a tournament of the older kind stands in time.</summary>
public enum States
{
    BeforePreview,
    Preview,
    Open,
    EntryClosed,
    Resolved,
    Hidden,
}
