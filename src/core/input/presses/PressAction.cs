namespace vrk.core.input.presses;

/// <summary>A press that began or ended in this frame.</summary>
/// <param name="Press">The press.</param>
/// <param name="Down">True if it began.</param>
public readonly record struct PressAction(Press Press, bool Down);
