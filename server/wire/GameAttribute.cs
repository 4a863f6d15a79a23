namespace vantrel.server.wire;

/// <summary>A fact about an account, a card or another thing of the game, under its number in the game's table of attributes.</summary>
internal sealed record GameAttribute(int Name, object Value);
