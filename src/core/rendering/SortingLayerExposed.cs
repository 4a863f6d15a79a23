namespace vrk.core.rendering;

/// <summary>Tells an editor of scenes to show the object's drawing order. It does nothing in the game.</summary>
public sealed class SortingLayerExposed : Component;
