namespace vantrel.util;

/// <summary>Keeps an editor of scenes from changing a used template. It does nothing in the game.</summary>
public class PrefabInstanceProtector : Component;
