using System.Text.Json;

namespace vantrel.server.wire;

/// <summary>A fact about an account, a card or another thing of the game, under its number in the game's table of attributes.</summary>
/// <param name="ModValue">By how much a match has raised or lowered it; clients colour the number by it.</param>
/// <param name="OriginalValue">What it was at first: of health the greatest. Clients take the value for it where it is missing.</param>
internal sealed record GameAttribute(int Name, object Value, object? ModValue = null, object? OriginalValue = null)
{
    private static readonly JsonElement nothing = JsonSerializer.SerializeToElement<object?>(null);

    /// <summary>Tells clients that something does not have the attribute any more.</summary>
    public static GameAttribute Lost(int name) => new(name, nothing);

    /// <summary>For lists of attributes: nothing where there is no value, or where it is the one that clients take for a missing attribute.</summary>
    public static GameAttribute[] IfAny(int name, object? value) => value is null or false ? [] : [new(name, value)];
}
