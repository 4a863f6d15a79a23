/*
 * Finds the entities that a Selection describes, or tests whether a given one is among them. Both
 * are seen from a seat, which decides what "yours" means, and from the entity that "other" leaves
 * out. Select goes through a pile of that seat, or through players and cards in play; Fits applies
 * the same tests to a single entity, and Count multiplies an amount by how many were selected.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.state;

namespace vantrel.server.matches.abilities;

/// <summary>What the words on cards mean: "an enemy unit with strength 4 or more", "each unit of yours".</summary>
internal static class Selecting
{
    /// <param name="seat">Whose card it stands on.</param>
    /// <param name="self">The card itself, or the unit that carries it.</param>
    public static List<Entity> Select(this Match match, Selection selection, int seat, Entity self)
    {
        var selected = new List<Entity>();

        // Outside play only kind, subtype and limit matter: Side and Other are ignored, since the
        // pile is that of the seat, and strength is the printed one.
        if (selection.Zone != Zone.Play)
        {
            foreach (var card in pile(match, selection.Zone, seat))
            {
                if (match.CardOf(card) is var printed && isOfKind(selection, printed) && isWithin(selection.Limit, printed, printed.Card.Strength))
                {
                    selected.Add(card);
                }
            }

            return selected;
        }

        // Players come before cards in the result. Subtype, limit and Other don't apply to them.
        foreach (var player in match.Players)
        {
            if (fits(selection, seat, player))
            {
                selected.Add(player.Entity);
            }
        }

        foreach (var card in match.InPlay)
        {
            if (Fits(selection, seat, self, card))
            {
                selected.Add(card.Entity);
            }
        }

        return selected;
    }

    /// <summary>Whether it is there and one of these.</summary>
    public static bool Fits(this Match match, Selection selection, int seat, Entity self, Entity entity) =>
        selection.Zone != Zone.Play ? match.Select(selection, seat, self).Contains(entity)
        : entity.IsPlayer ? fits(selection, seat, match.Players[entity.Seat])
        : match.Find(entity) is { } card && Fits(selection, seat, self, card);

    /// <summary>
    /// Goes by the card's strength in play, so a unit can stop fitting when that changes.
    /// </summary>
    public static bool Fits(Selection selection, int seat, Entity self, CardInPlay card) =>
        isOnSide(selection.Side, seat, card.Owner)
        && !(selection.Other && card.Entity == self)
        && isOfKind(selection, card.Printed)
        && isWithin(selection.Limit, card.Printed, card.Strength);

    /// <summary>
    /// With a number of 2 and three entities selected this gives 6, and with none selected 0.
    /// </summary>
    public static int Count(this Match match, Amount amount, Deed deed) =>
        amount.ForEach is null ? amount.Number : amount.Number * match.Select(amount.ForEach, deed.Owner, deed.This).Count;

    private static bool fits(Selection selection, int seat, Player player) =>
        (selection.Things & Things.Players) != 0 && isOnSide(selection.Side, seat, player.Seat);

    /// <summary>
    /// Select deals with Zone.Play before it comes here; otherwise that would end up in the void as
    /// well.
    /// </summary>
    private static List<Entity> pile(Match match, Zone zone, int seat) => zone switch
    {
        Zone.Hand => match.Players[seat].Hand,
        Zone.Deck => match.Players[seat].Deck,
        Zone.Market => match.Players[seat].Market,
        _ => match.Players[seat].Void,
    };

    /// <summary>
    /// For seat 0, Yours takes owner 0 (true == true), and the opposite side takes owner 1 (false
    /// == false).
    /// </summary>
    private static bool isOnSide(Side side, int seat, int owner) => side == Side.Both || (side == Side.Yours) == (seat == owner);

    /// <summary>
    /// One matching kind is enough, and Cards lets every card through. A subtype is required on top
    /// of that, even with Cards.
    /// </summary>
    private static bool isOfKind(Selection selection, Printed card) =>
        ((selection.Things & Things.Cards) != 0
            || ((selection.Things & Things.Units) != 0 && card.IsUnit)
            || ((selection.Things & Things.Sites) != 0 && card.Kind == cards.CardKind.Site)
            || ((selection.Things & Things.Attachments) != 0 && card.IsAttachment))
        && (selection.Subtype is null || card.Is(selection.Subtype));

    /// <summary>
    /// The limit itself is included: "4 or more" takes 4 but not 3, "4 or less" takes 4 but not 5.
    /// The caller decides which strength counts, while cost is the printed one.
    /// </summary>
    private static bool isWithin(Limit? limit, Printed card, int strength)
    {
        if (limit is null)
        {
            return true;
        }

        var number = limit.Measure == Measure.Strength ? strength : card.Card.Cost;
        return limit.OrMore ? number >= limit.Number : number <= limit.Number;
    }
}
