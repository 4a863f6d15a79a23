namespace vantrel.testing.expert;

/// <summary>A press that did nothing though the player meant something that they saw.</summary>
/// <param name="What">What they pressed.</param>
/// <param name="IsHeard">Whether the control or the board has heard of it. Otherwise it was refused as too early before anybody did.</param>
/// <param name="Wait">How long they have pressed it in vain until the next press, in seconds.</param>
public readonly record struct LostPress(string What, bool IsHeard, double Wait);
