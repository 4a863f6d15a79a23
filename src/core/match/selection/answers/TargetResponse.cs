namespace vrk.core.match.selection.answers;

/// <summary>The answer to one step of a choice.</summary>
public abstract class TargetResponse;
