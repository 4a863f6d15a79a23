using vantrel.server.cards;
using vantrel.server.matches.happenings;
using vantrel.server.matches.messages;

namespace vantrel.server.matches.telling;

/// <summary>
/// Tells a player how cards move. Whether they see a card follows from where it lies: nobody sees decks, and each player only their
/// own hand.
/// </summary>
internal sealed class Moves(int seat, Knowledge known, Outlet outlet)
{
    // Tokens that left play. Clients bury them like others first.
    private readonly List<Entity> gone = [];

    /// <returns>Whether the player sees a card that they didn't know.</returns>
    public bool Tell(Match match, Moved moved, Scope? within)
    {
        var depth = outlet.Depth;

        if (moved.To == Place.Play)
        {
            if (moved.From == Place.Nowhere)
            {
                create(match, moved, within as Creation);
            }

            outlet.Open("ComeIntoPlay");
        }
        else if (within is Death death && death.Card == moved.Card)
        {
            outlet.Open("RemoveFromPlay");
        }

        // Clients look for what is drawn right within these.
        if (within is not (Draw or HandRedrawn) && moved.To != Place.FirstHand)
        {
            outlet.Open("VantrelMove");
        }

        var isNews = move(match, moved, within);

        while (outlet.Depth > depth)
        {
            outlet.Close();
        }

        return isNews;
    }

    /// <summary>What is left to tell once nothing is shown any more.</summary>
    public void Finish(Match match)
    {
        foreach (var token in gone)
        {
            outlet.Say(new EntityDestroyed(known.IDOf(token)));
            known.Forget(token);
        }

        gone.Clear();
        outlet.Say(known.NewsOfPiles(match));
    }

    private bool move(Match match, Moved moved, Scope? within)
    {
        var card = moved.Card;
        var source = known.IDOf(areaOf(moved.From), moved.Owner);
        var destination = moved.Bearer == Entity.None ? known.IDOf(areaOf(moved.To), moved.Owner) : known.IDOf(moved.Bearer);
        var sees = isSeen(moved.To, moved.Owner);

        if (known.Knows(card))
        {
            if (sees)
            {
                outlet.Say(new EntityMoved(known.IDOf(card), destination));
                outlet.Say(known.NewsOf(match, card));

                if (moved.To == Place.Nowhere)
                {
                    gone.Add(card);
                }
            }
            else
            {
                outlet.Say(new DematerializeEntity(known.IDOf(card), destination));
                known.Forget(card);
            }

            return false;
        }

        if (!sees)
        {
            outlet.Say(new EntityMovedWithoutID(source, destination));
            return false;
        }

        outlet.Say(MaterializeEntity.Of(known.Describe(match, card, moved.Owner, source), source, destination) with
        {
            PresentationPile = isPresented(match, moved, within) ? known.IDOf(Area.PresentationOne, moved.Owner) : null,
        });
        return true;
    }

    /// <summary>The enemy's cards are shown large when they play or discard them, since nobody could read them otherwise.</summary>
    private bool isPresented(Match match, Moved moved, Scope? within) =>
        moved.Owner != seat && moved.From == Place.Hand && within is Play or Discard && match.CardOf(moved.Card).Kind != CardKind.Power;

    /// <summary>A token comes from its maker.</summary>
    private void create(Match match, Moved moved, Creation? creation)
    {
        var token = known.Describe(match, moved.Card, moved.Owner, known.IDOf(Area.RemoveFromGamePile, moved.Owner));
        outlet.Say(Knowledge.Introduce(token));

        if (creation is not null && known.Knows(creation.Source))
        {
            outlet.Show(new CreateEffect(known.IDOf(creation.Source), token.EntityID));
        }
    }

    private bool isSeen(Place place, int owner) => place switch
    {
        Place.Deck => false,
        Place.Hand or Place.FirstHand or Place.Market => known.SeesHands || owner == seat,
        _ => true,
    };

    private static Area areaOf(Place place) => place switch
    {
        Place.Deck => Area.Deck,
        Place.FirstHand => Area.MulliganPile,
        Place.Hand => Area.Hand,
        Place.Power => Area.ManaPile,
        Place.Play => Area.Field,
        Place.Stack => Area.Stack,
        Place.Market => Area.ConjurePile,
        _ => Area.Discard,
    };
}
