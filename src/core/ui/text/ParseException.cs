namespace vrk.core.ui.text;

/// <summary>An expression or a text for the player is not well-formed.</summary>
public sealed class ParseException(string message) : Exception(message);
