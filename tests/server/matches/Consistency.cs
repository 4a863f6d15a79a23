/*
 * Watches a match and fails the test as soon as its state contradicts itself. Hear has to be told
 * of each happening, as it keeps the counts that Check compares with the cards it finds. Check is
 * meant for moments of decision, since in between a card may be on its way or a scope still open.
 */
using vantrel.server.matches;
using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;

namespace vantrel.server.tests.matches;

/// <summary>What holds in a match whenever somebody has to decide.</summary>
internal sealed class Consistency : IWitness
{
    private const int mostUnitsAndSites = 12;
    /// <summary>
    /// The number of cards at the first check, which later ones have to find again.
    /// </summary>
    private int? cards;
    private int transformed;
    private int openScopes;

    public void Hear(Match match, Happening happening)
    {
        openScopes += happening is Scope ? 1 : happening is Over ? -1 : 0;
        transformed += happening is Transformed { Old: var old } && !match.CardOf(old).IsToken ? 1 : 0;
    }

    public void Check(Match match)
    {
        var seen = new HashSet<Entity>();

        foreach (var player in match.Players)
        {
            foreach (var card in player.Deck.Concat(player.Hand).Concat(player.Void).Concat(player.PowerCards).Concat(player.Market))
            {
                require(seen.Add(card), match, "is in two places", card);
            }

            require(player.Power >= 0, match, "has no power", player.Entity);
            // Attachments don't count towards the limit. A player may exceed it only while being
            // asked what to give up.
            var inPlay = match.InPlay.Count(card => card.Owner == player.Seat && !card.Printed.IsAttachment);
            var givesUp = match.DecisionOf(player.Seat)?.Question == Question.GiveUp;
            require(inPlay <= mostUnitsAndSites || givesUp, match, "has too much in play", player.Entity);
        }

        for (var spell = match.Stack; spell is not null; spell = spell.Below)
        {
            require(seen.Add(spell.Card), match, "is in two places", spell.Card);
        }

        foreach (var card in match.InPlay)
        {
            // The set is shared by all zones of both players, so a card found in any two of them
            // fails.
            require(seen.Add(card.Entity), match, "is in two places", card.Entity);
            require(!card.IsDying || match.Result is not null, match, "should be dead", card.Entity);
            require(!card.IsUnit || card.Health <= card.MaxHealth, match, "has too much health", card.Entity);
            require(!card.Printed.IsAttachment || card.Bearer.IsPlayer || match.Find(card.Bearer) is not null, match, "has no bearer", card.Entity);
        }

        // Tokens come and go, so they are left out. A real card that turns into a token is missing
        // from the zones and made up for by transformed: of 150 cards, 149 are found and 1 is
        // added.
        var count = seen.Count(card => !match.CardOf(card).IsToken) + transformed;
        cards ??= count;
        require(cards == count || match.Result is not null, match, "is lost, or another card", Entity.Player(0));
        require(openScopes == 0, match, "is told within something", Entity.Player(0));
    }

    private static void require(bool isSo, Match match, string fault, Entity of)
    {
        if (!isSo)
        {
            Assert.Fail($"{(of.IsPlayer ? "A player" : match.CardOf(of))} {of} {fault}. See it by ./serve --match '{match.Record}'");
        }
    }
}
