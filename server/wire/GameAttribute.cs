namespace vantrel.server.wire;

/// <summary>A fact about an account, a card or another thing of the game, under its number in the game's table of attributes.</summary>
internal sealed record GameAttribute(int Name, object Value)
{
    /// <summary>The number of the attribute that holds a thing's name, as the key of a text.</summary>
    public const int NameKey = 10140;
}
