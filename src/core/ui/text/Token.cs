namespace vrk.core.ui.text;

/// <summary>A piece of a text for the player.</summary>
public readonly record struct Token(TokenType Type, string Value);
