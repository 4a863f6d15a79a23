/*
 * Fills a player's side of a match from its setup. Opening and Midway call Arrange for both seats
 * and StackDeck only after the last shuffle, which would otherwise scatter the stacked cards. The
 * end of the deck list is its top: draws A and B with hero H are added as B, A, H and drawn as H,
 * A, B.
 */
using vantrel.server.matches.records;

namespace vantrel.server.matches.turns;

/// <summary>Puts everything where it is when a match begins.</summary>
internal static class Arrangement
{
    public static void Arrange(this Match match, int seat, PlayerSetup side)
    {
        var player = match.Players[seat];
        player.Health = side.Health;
        player.Hero = side.Hero;
        player.Power = player.MaxPower = side.Power.Count;
        player.Deck.AddRange(side.Deck.Select(match.Make));
        player.Hand.AddRange(side.Hand.Select(match.Make));
        player.Void.AddRange(side.Void.Select(match.Make));
        player.Market.AddRange(side.Market.Select(match.Make));
        player.PowerCards.AddRange(side.Power.Select(match.Make));

        foreach (var color in side.Power.SelectMany(card => card.Card.Influence))
        {
            player.AddInfluence(color);
        }

        foreach (var group in side.InPlay)
        {
            var first = match.Put(match.Make(group[0]), player.Seat, group[0].IsAttachment ? player.Entity : Entity.None);
            // StartTurn does this only for units of the player whose turn begins.
            first.IsNew = false;

            foreach (var attachment in group.Skip(1))
            {
                // Curses are the enemy's.
                match.Put(match.Make(attachment), attachment.Kind == cards.CardKind.Curse ? 1 - player.Seat : player.Seat, first.Entity);
            }
        }
    }

    /// <summary>Puts on top of a deck what its owner is to draw first.</summary>
    public static void StackDeck(this Match match, int seat, PlayerSetup side) =>
        match.Players[seat].Deck.AddRange(side.Draws.Reverse().Concat(side.Hero.Take(1)).Select(match.Make));
}
