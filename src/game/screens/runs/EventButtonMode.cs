namespace vantrel.runs;

/// <summary>What a button of a run does, where it says what that costs.</summary>
public enum EventButtonMode
{
    /// <summary>Begins a run for nothing, or for a ticket.</summary>
    StartFreeOrFC = 0,

    /// <summary>Begins a run for gems.</summary>
    StartFCorRMT = 1,
    NextGame = 2,
    Quit = 3,
    Claim = 4,
}
