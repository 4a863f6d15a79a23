namespace vantrel.input;

/// <summary>Keeps the data of its object from being what a click in a match means.</summary>
public sealed class IgnoreClicks : Component;
