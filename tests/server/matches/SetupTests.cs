/*
 * Begins matches from a line of text and checks what each side starts with beyond a plain deck,
 * such as chosen draws, a hero, cards in hand or in play, or a puzzle's limit. All but the premium
 * test go through begin, which reads the text, writes it out and plays what is read back, so a
 * setting lost in writing shows up as a wrong match. Seats count from 0 in the calls, but from 1
 * in the text.
 */
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.cards.rules;
using vantrel.server.decks;
using vantrel.server.matches;
using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.matches.text;
using vantrel.server.tests.matches.live;

namespace vantrel.server.tests.matches;

/// <summary>What matches can begin with besides two decks.</summary>
public sealed class SetupTests
{
    [Fact]
    public void Deck_CanBeginWithCertainCards()
    {
        // With 2.begins the first turn is seat 1's, so its pass brings seat 0 the first draw, 1.7
        // (Cinderling). Another round of passes brings 1.8.
        var match = begin("7 20x1.1;draws=1.7,1.8;power=1.1 20x1.1;power=1.1 2.begins");
        pass(match, 1);
        Assert.Equal(["Cinderling"], hand(match));
        pass(match, 0);
        pass(match, 1);
        Assert.Equal(["Cinderling", "Ashpeak Courier"], hand(match));
    }

    /// <summary>Whenever they come, and not only the first time.</summary>
    [Fact]
    public void Hero_IsDrawnFirst_AndBringsWhatTheyHaveLearned()
    {
        // The first value of hero is the card and the others are what it has learned: together 2
        // strength, 1 health and Flying above what is printed.
        var match = begin("7 20x1.1;power=8x1.1;hero=1.7,7.1,7.3 20x1.1 2.begins");
        pass(match, 1);
        Assert.Equal(["Cinderling"], hand(match));
        Assert.True(match.Answer(0, new Answer(new Move(Act.Play, match.Players[0].Hand[0]))));
        var hero = match.InPlay[0];
        Assert.Equal((hero.Printed.Card.Strength + 2, hero.Printed.Card.Health + 1, true), (hero.Strength, hero.Health, hero.Keywords.Has(Keywords.Flying)));
        Assert.Equal(3, match.InPlay.Count);
    }

    [Fact]
    public void FirstHands_CanBeDealt_ThoughSomethingLiesInPlay()
    {
        var match = begin("7 kindling kindling;health=14;play=1.7 1.begins hands");
        // With hands the match opens on the redraw question instead of a turn, while health=14 and
        // the card in play hold already.
        Assert.Equal((Question.Redraw, 7, 14, 1), (match.DecisionOf(0)!.Question, match.Players[1].Hand.Count, match.Players[1].Health, match.InPlay.Count));
    }

    [Fact]
    public void Puzzle_IsLost_WithTheTurn()
    {
        var match = begin("7 10x1.1;hand=1.7;power=1.1 10x1.1;health=5 1.begins puzzle");
        // Seat 0 passes without having won, which is enough for seat 1 to win, though nobody's
        // health has run out.
        pass(match, 0);
        Assert.Equal((1, Ending.TooLate), (match.Result!.Winner, match.Result.Why));
    }

    /// <summary>Both see it as soon as they see the card, and so it stays in the void.</summary>
    [Fact]
    public void PremiumCards_AreSeenAsSuch_ByBothPlayers()
    {
        var (unit, spell) = (CardSet.Shipped.Named["Cinderling"], CardSet.Shipped.Named["Spit of Flame"]);
        Assert.Equal("2x1.7p,1.7", $"{PlayerSetup.Of(deckOf(CardDefinition.PremiumIDOf(unit), CardDefinition.PremiumIDOf(unit), unit.ID), CardSet.Shipped)}");

        var clients = new Onlookers(new MatchText(_ => { }));
        var match = MatchRecord.Parse("7 20x1.1;hand=1.7p;power=1.1 20x1.1;hand=1.11p;power=1.1 1.begins", CardSet.Shipped).Repeat(clients);
        Assert.Equal([1, 1], seen());
        Assert.True(match.Answer(0, new Answer(new Move(Act.Play, match.Players[0].Hand[0]))));
        // Seat 0 saw its own card before, so only seat 1's count rises when it is played.
        Assert.Equal([1, 2], seen());
        pass(match, 0);
        Assert.True(match.Answer(1, new Answer(new Move(Act.Play, match.Players[1].Hand[0], match.InPlay[0].Entity))));
        Assert.Equal((unit, spell), (match.CardOf(match.Players[0].Void[0]).Card, match.CardOf(match.Players[1].Void[0]).Card));
        Assert.Equal([2, 2], seen());

        // Splitting at the mark gives one piece more than there are marks, hence the subtraction.
        int[] seen() => [.. clients.Clients.Select(static client => client.Describe().Split($"{CardAttributes.IsPremium}=true").Length - 1)];

        static SerializableDeck deckOf(params Guid[] cards) => new(Guid.Empty, "", [], new() { ["GeneralPile"] = cards });
    }

    private static IEnumerable<string> hand(Match match) => match.Players[0].Hand.Select(card => match.CardOf(card).Card.Name);

    /// <summary>What is written down is the same once it was read.</summary>
    private static Match begin(string written)
    {
        var record = MatchRecord.Parse(written, CardSet.Shipped);
        var again = MatchRecord.Parse($"{record}", CardSet.Shipped);
        Assert.Equal($"{record}", $"{again}");
        return again.Repeat();
    }

    private static void pass(Match match, int seat) => Assert.True(match.Answer(seat, Answer.Pass));
}
