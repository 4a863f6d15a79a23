using vantrel.server.cards;
using vantrel.server.matches.happenings;
using vantrel.server.matches.records;
using vantrel.server.matches.state;

namespace vantrel.server.matches.turns;

/// <summary>Begins a match in the middle: with cards in play, and the first player's turn. Nothing on the cards happens for it.</summary>
internal sealed record Midway(MatchSetup Setup) : Step
{
    public override void Do(Match match)
    {
        match.Active = Setup.First ?? match.Dice.Roll(2);

        foreach (var (seat, side) in new[] { Setup.One, Setup.Other }.Index())
        {
            arrange(match, match.Players[seat], side);
        }

        // First hands are over.
        match.Enter(Phase.Start);
        match.Report?.Tell(new MatchBegan(match.Active));
        match.Do(new StartTurn(match.Active));
    }

    private static void arrange(Match match, Player player, PlayerSetup side)
    {
        player.Health = side.Health;
        player.Power = player.MaxPower = side.Power.Count;
        player.Deck.AddRange(side.Deck.Select(match.Make));
        player.Hand.AddRange(side.Hand.Select(match.Make));
        player.Void.AddRange(side.Void.Select(match.Make));
        player.PowerCards.AddRange(side.Power.Select(match.Make));
        match.Dice.Shuffle(player.Deck);

        foreach (var color in side.Power.SelectMany(card => card.Card.Influence))
        {
            player.AddInfluence(color);
        }

        foreach (var group in side.InPlay)
        {
            var first = match.Put(match.Make(group[0]), player.Seat, group[0].IsAttachment ? player.Entity : Entity.None);
            first.IsNew = false;

            foreach (var attachment in group.Skip(1))
            {
                // Curses are the enemy's.
                match.Put(match.Make(attachment), attachment.Kind == CardKind.Curse ? 1 - player.Seat : player.Seat, first.Entity);
            }
        }
    }
}
