namespace vrk.core.localization;

/// <summary>The base of components that show a text in the player's language.</summary>
public abstract class Localizer : Component;
