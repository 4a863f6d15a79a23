/*
 * Tells the other player what this one is looking at, in one of three messages. The message is
 * built from what the receiver knows, so a card hidden from them is never named, only the hand it
 * stands for.
 */
using System.Text.Json.Serialization;
using vantrel.server.matches;
using vantrel.server.matches.live;

namespace vantrel.server.conversations.matches;

/// <summary>A player looks closely at something, or no longer. The other one sees at what, or only where, if they may not know the card.</summary>
internal sealed class PlayerInteractedWithEntity : MatchRequest
{
    public Guid? PlayerID { get; init; }

    public Guid? EntityID { get; init; }

    public string? Flavor { get; init; }

    public override void Do(LiveMatch match, int seat)
    {
        // A missing Flavor passes this test; one of 100 characters does too, and one of 101 drops
        // the request.
        if (Flavor?.Length > LongestName)
        {
            return;
        }

        var entity = match.Table.Find(seat, EntityID ?? Guid.Empty);
        // The first pattern always matches and only names the player, so None alone decides that
        // the looking has stopped. That has to be settled before Knows is asked about the entity.
        match.Table.ToOther(seat, known => known.IDOf(Entity.Player(seat)) is var player && entity == Entity.None
            ? new PlayerStoppedInteractingEffect(GameID, player, Flavor)
            : known.Knows(entity)
                ? new PlayerInteractedWithEntityEffect(GameID, player, known.IDOf(entity), Flavor)
                : new PlayerInteractedWithEntityEffectV2(GameID, player, known.HandOf(match.Table.Match, seat), Flavor));
    }
}

internal sealed record PlayerInteractedWithEntityEffect(Guid GameID, Guid PlayerID, Guid EntityID, string? Flavor);

internal sealed record PlayerInteractedWithEntityEffectV2(Guid GameID, Guid PlayerID, [property: JsonPropertyName("parent")] Guid Pile, string? Flavor);

internal sealed record PlayerStoppedInteractingEffect(Guid GameID, Guid PlayerID, string? Flavor);
