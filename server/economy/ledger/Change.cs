using System.Text.Json.Serialization;

namespace vantrel.server.economy.ledger;

/// <summary>What an account gets, or loses if the amount is below zero.</summary>
[JsonDerivedType(typeof(Money), "money")]
[JsonDerivedType(typeof(Copies), "copies")]
internal abstract record Change(int Amount);

internal sealed record Money(Currency Currency, int Amount) : Change(Amount);

/// <param name="Archetype">A card, a pack, a portrait or whatever else is in collections.</param>
/// <param name="IsTradable">Whether the player may sell them.</param>
internal sealed record Copies(Guid Archetype, int Amount, bool IsTradable) : Change(Amount);
