namespace vantrel.context;

/// <summary>What the screen of a run has to celebrate, until that is done.</summary>
public sealed class EventStateDisplay : DataComponent
{
    /// <summary>The line goes on, and the chest gets better.</summary>
    public bool PerformEventCelebration { get; set; }

    /// <summary>The opponent who was beaten steps back.</summary>
    public bool PerformWinCelebration { get; set; }
}
