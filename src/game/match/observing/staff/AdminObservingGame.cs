namespace vantrel.match.observing.staff;

/// <summary>The player watches the match as staff do, and sees what both hold.</summary>
public sealed class AdminObservingGame : NetworkMessageEvent;
