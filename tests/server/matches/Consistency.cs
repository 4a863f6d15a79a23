using vantrel.server.matches;
using vantrel.server.matches.state;

namespace vantrel.server.tests.matches;

/// <summary>What holds in a match whenever somebody has to decide.</summary>
internal static class Consistency
{
    public static void Check(Match match)
    {
        var seen = new HashSet<Entity>();

        foreach (var player in match.Players)
        {
            foreach (var card in player.Deck.Concat(player.Hand).Concat(player.Void).Concat(player.PowerCards))
            {
                require(seen.Add(card), match, "is in two places", card);
            }
        }

        for (var spell = match.Stack; spell is not null; spell = spell.Below)
        {
            require(seen.Add(spell.Card), match, "is in two places", spell.Card);
        }

        foreach (var card in match.InPlay)
        {
            require(seen.Add(card.Entity), match, "is in two places", card.Entity);
            require(!card.IsDying || match.Result is not null, match, "should be dead", card.Entity);
            require(!card.IsUnit || card.Health <= card.MaxHealth, match, "has too much health", card.Entity);
            require(!card.Printed.IsAttachment || card.Bearer.IsPlayer || match.Find(card.Bearer) is not null, match, "has no bearer", card.Entity);
        }
    }

    private static void require(bool isSo, Match match, string fault, Entity card)
    {
        if (!isSo)
        {
            Assert.Fail($"{match.CardOf(card)} {card} {fault}. See it by ./serve --match '{match.Record}'");
        }
    }
}
