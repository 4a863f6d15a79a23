/*
 * Plays matches in memory, without a server, and judges the computer by how they go. The tests
 * hand a deciding function to playOn, which takes the open decision of seat 0, or else of seat 1,
 * and gives the function's answer back to the match until there is a result or enough rounds have
 * passed. One test counts wins against chance, two compare prepared boards with an expected text,
 * and one compares two answers. Seeds are fixed, and the computer gets either no time or unlimited
 * time, so that the speed of the machine doesn't change an outcome.
 */
using vantrel.server.cards;
using vantrel.server.matches;
using vantrel.server.matches.computer;
using vantrel.server.matches.decisions;
using vantrel.server.matches.records;

namespace vantrel.server.tests.matches.computer;

public sealed class ComputerTests
{
    /// <summary>It ends by itself, so that it decides the same on slow machines.</summary>
    private static readonly TimeSpan enough = TimeSpan.MaxValue;

    [Fact]
    public void ByInstinct_ItBeatsChance_WithEveryThemeDeck()
    {
        const int matches = 28;

        for (var deck = 0; deck < CardSet.Shipped.Decks.Count; deck++)
        {
            var won = 0;

            for (var i = 0; i < matches; i++)
            {
                // The function below captures this variable and passes it on by reference, so the
                // draws go on from one decision to the next instead of starting anew.
                var dice = new Dice((ulong)i);
                var computer = new Computer(TimeSpan.Zero, (ulong)i);
                var consistency = new Consistency();
                // The enemy's deck moves on by one with each match and begins again after the
                // last; with i = 0 both play the same deck.
                var match = Match.Begin(new MatchSetup((ulong)i, themeDeck(deck), themeDeck(deck + i)), consistency);
                playOn(match, decision =>
                {
                    consistency.Check(match);
                    return decision.Seat == 0 ? computer.Decide(match, decision) : Chance.Answer(decision, ref dice);
                });
                // Without a limit of rounds playOn returns only once there is a result, so it
                // can't be null here.
                won += match.Result!.Winner == 0 ? 1 : 0;
            }

            // 0.9 × 28 is 25.2, so 26 wins are enough and 25 are not.
            Assert.True(won >= 0.9 * matches, $"It won {won} of {matches} matches with {CardSet.Shipped.Decks[deck].Name}.");
        }
    }

    [Theory]
    [InlineData("Dune Strider, Kiln Hound | ; health 6", "", "Ann wins", TestDisplayName = "Wins when it can")]
    [InlineData("Cinderling | Saltback Rhino", "", "never attacks; Turn 2", TestDisplayName = "Doesn't attack into death")]
    [InlineData("; hand Stone of Time, Dune Strider, Saltback Rhino | ", "", "Ann plays Stone; Turn 2; Dune Strider; Saltback Rhino",
        TestDisplayName = "Plays all it can")]
    [InlineData("Dune Strider | Cinderling; health 3", "Ann attacks with Dune Strider", "Cinderling blocks", TestDisplayName = "Blocks rather than lose")]
    [InlineData("Dune Strider | Cinderling", "Ann attacks with Dune Strider", "never blocks; Turn 2", TestDisplayName = "Wastes no blocker")]
    [InlineData("Grandmother Wurm; hand Noon Goes Out | Cinderling", "", "never Noon Goes Out; Turn 2", TestDisplayName = "Keeps its own alive")]
    [InlineData("; hand The Sky Comes Down | Cinderling, Storm Heron, Penitent Champion", "", "The Sky Comes Down on Storm Heron",
        TestDisplayName = "Spends a spell where it counts")]
    [InlineData("; hand Frost at Noon | Saltback Rhino", "", "Ann plays Frost at Noon; Turn 2", TestDisplayName = "Leaves no power unspent")]
    [InlineData("Ghoul at the Feast; hand Sip of Life | ; health 2", "", "never damage to Ghoul; Ann wins", TestDisplayName = "Doesn't toy with whom it has beaten")]
    [InlineData("; hand Bargain at the Crypt; health 3 | Grandmother Wurm, Grandmother Wurm", "", "never Bargain; Turn 2",
        TestDisplayName = "Doesn't kill itself, though it will lose")]
    public void ItPlaysSensibly(string sides, string deeds, string expected)
    {
        var match = new PlayedMatch(CardSet.Shipped, sides).Begin(deeds);
        var computer = new Computer(enough, seed: 1);
        // The computer decides for both seats, so a row can ask about the one who attacks as well
        // as about the one who blocks. The deeds of the row are done before it takes over.
        playOn(match.Match, decision => computer.Decide(match.Match, decision), rounds: 1);
        match.Expect(expected);
    }

    [Theory]
    [InlineData("Cinderling, Saltback Rhino | ", "", "Cinderling attacks Ben; Saltback Rhino attacks Ben")]
    [InlineData("Cinderling, Saltback Rhino | Gate Warden", "", "never Cinderling attacks; Saltback Rhino attacks Ben")]
    [InlineData("Cinderling | Saltback Rhino; hand Spit of Flame", "", "never attacks; Turn 2")]
    [InlineData("; hand Stone of Time, Dune Strider, Saltback Rhino | ", "", "Ann plays Stone; Turn 2; Dune Strider; Saltback Rhino")]
    [InlineData("Dune Strider | Cinderling; health 3", "Ann attacks with Dune Strider", "Cinderling blocks", TestDisplayName = "Saves its life")]
    [InlineData("Dune Strider | Gate Warden", "Ann attacks with Dune Strider", "never blocks; Turn 2", TestDisplayName = "Overlooks what can wait")]
    [InlineData("Grave Adder, Cinderling, Bloodletter Bat | Lancer of the High Road, Penitent Champion; health 2",
        "Ann attacks with Grave Adder, Cinderling, Bloodletter Bat", "never wins; Turn 2", TestDisplayName = "Finds the blocks that save it")]
    [InlineData("Dune Strider, Patient Gardener, Shield Sister; hand Sip of Life; health 10 | ", "", "Ann plays Sip of Life on Ben", TestDisplayName = "Spares its own")]
    [InlineData("The Old Cannon; health 2 | Twin-Fuse Bombardier", "", "never fights; Turn 2", TestDisplayName = "Fears who strikes back")]
    public void HoweverMuchItOverlooks_ItDoesNotSleep(string sides, string deeds, string expected)
    {
        var match = new PlayedMatch(CardSet.Shipped, sides).Begin(deeds);
        var computer = new Computer(TimeSpan.Zero, seed: 1, overlooks: 100);
        playOn(match.Match, decision => computer.Decide(match.Match, decision), rounds: 1);
        match.Expect(expected);
    }

    [Fact]
    public void WhatItCannotKnow_ChangesNothing()
    {
        // The matches are compared after 3 to 9 rounds, with another pair of decks each time.
        for (var i = 0; i < 7; i++)
        {
            var match = Match.Begin(new MatchSetup((ulong)i, themeDeck(i), themeDeck(i + 3)));
            playOn(match, decision => new Computer(TimeSpan.Zero, 0).Decide(match, decision), rounds: 3 + i);
            var decision = match.DecisionOf(0) ?? match.DecisionOf(1)!;
            var other = match.Imagine(decision.Seat, seed: 5);
            // If the imagined match had the same enemy hand, equal answers below would prove
            // nothing.
            Assert.NotEqual(hidden(match), hidden(other));
            // Two new computers with the same seed decide, so that neither chance nor an earlier
            // decision can make a difference between them. The answers are compared as text.
            Assert.Equal($"{new Computer(enough, 1).Decide(match, decision)}", $"{new Computer(enough, 1).Decide(other, decision)}");

            string hidden(Match one) => string.Join(", ", one.Players[1 - decision.Seat].Hand.Select(one.CardOf));
        }
    }

    private static void playOn(Match match, Func<Decision, Answer> decide, int rounds = int.MaxValue)
    {
        // Rounds are counted from where the match stands now, since it may have been played on
        // before.
        for (var from = match.Round; match.Result is null && match.Round - from < rounds;)
        {
            // While there is no result, one of the two must have something to decide. Seat 0 goes
            // first if both have.
            var decision = match.DecisionOf(0) ?? match.DecisionOf(1)!;
            Assert.True(match.Answer(decision.Seat, decide(decision)), $"It isn't allowed. See it by ./serve --match '{match.Record}'");
        }
    }

    private static PlayerSetup themeDeck(int deck) => PlayerSetup.Of(CardSet.Shipped.Decks[deck % CardSet.Shipped.Decks.Count], CardSet.Shipped);
}
