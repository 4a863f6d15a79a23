using System.Text.Json;

namespace vantrel.server.wire;

/// <summary>A fact about an account, a card or another thing of the game, under its number in the game's table of attributes.</summary>
internal sealed record GameAttribute(int Name, object Value)
{
    private static readonly JsonElement nothing = JsonSerializer.SerializeToElement<object?>(null);

    /// <summary>Tells clients that something does not have the attribute any more.</summary>
    public static GameAttribute Lost(int name) => new(name, nothing);
}
