namespace vrk.core.input.contexts;

/// <summary>Keeps the controls below its object out of the contexts of objects above.</summary>
public class TerminateHeirarchicalContextTree : Component;
