using vantrel.server.matches.fights;
using vantrel.server.matches.happenings;
using vantrel.server.matches.state;

namespace vantrel.server.matches.plays;

/// <summary>How cards get from one place to another.</summary>
internal static class Moving
{
    /// <summary>Not for cards in play. Tokens are gone.</summary>
    public static void PutIntoVoid(this Match match, Entity card, int owner, Place from)
    {
        (from switch
        {
            Place.Hand => match.Players[owner].Hand,
            Place.Deck => match.Players[owner].Deck,
            _ => null,
        })?.Remove(card);
        place(match, card, owner, from, Place.Void);
    }

    public static void Discard(this Match match, int seat, IReadOnlyList<Entity> cards)
    {
        match.Report?.Tell(new Discard(seat));

        foreach (var card in cards)
        {
            match.PutIntoVoid(card, seat, Place.Hand);
        }

        match.Report?.Tell(Over.Instance);
    }

    /// <summary>Takes a card out of play. It loses all changes, and what it carries goes to the void.</summary>
    public static void Leave(this Match match, CardInPlay card, Place to)
    {
        match.Remove(card);
        match.LeaveFight(card.Entity);

        if (card.IsUnit)
        {
            dropAttachments(match, card.Entity);
        }

        match.Report?.Forget(card);
        place(match, card.Entity, card.Owner, Place.Play, to);
    }

    /// <summary>From the void or the market.</summary>
    public static void TakeFromPile(this Match match, Entity card, int owner) =>
        place(match, card, owner, match.Players[owner].Market.Remove(card) || !match.Players[owner].Void.Remove(card) ? Place.Market : Place.Void, Place.Hand);

    /// <summary>A unit becomes another one, as new as if it had just come.</summary>
    public static void Transform(this Match match, CardInPlay unit, Printed into)
    {
        match.Remove(unit);
        match.LeaveFight(unit.Entity);
        var other = match.Put(match.Make(into), unit.Owner, Entity.None);
        match.Report?.Forget(unit);
        match.Report?.Tell(new Transformed(unit.Entity, other.Entity));
        dropAttachments(match, unit.Entity);
    }

    private static void dropAttachments(Match match, Entity unit)
    {
        for (var i = match.InPlay.Count - 1; i >= 0; i--)
        {
            if (match.InPlay[i] is var attachment && attachment.Bearer == unit)
            {
                match.Leave(attachment, Place.Void);
            }
        }
    }

    private static void place(Match match, Entity card, int owner, Place from, Place to)
    {
        var player = match.Players[owner];

        if (match.CardOf(card).IsToken)
        {
            to = Place.Nowhere;
        }
        else
        {
            (to == Place.Hand ? player.Hand : player.Void).Add(card);
        }

        match.Report?.Tell(new Moved(card, owner, from, to));
    }
}
