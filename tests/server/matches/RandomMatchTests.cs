/*
 * Plays matches by chance and checks that they end, can be copied, written down and repeated,
 * refuse what isn't offered, and keep the clients informed. Matches begin from setup(seed); the
 * loops ask next for the open decision, let Chance answer it, and go on until next returns null.
 * Setups and dice start from fixed seeds, so a failure comes back in the next run. The dice go by
 * ref, so that rolls go on from one answer to the next.
 */
using vantrel.server.cards;
using vantrel.server.matches;
using vantrel.server.matches.decisions;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.matches.text;
using vantrel.server.tests.matches.live;

namespace vantrel.server.tests.matches;

/// <summary>Players who choose by chance among all that they are offered, with all theme decks.</summary>
public sealed class RandomMatchTests
{
    [Fact]
    public void EveryCard_IsUnderstood() => Assert.All(CardSet.Shipped.Cards, card => Assert.NotNull(Printings.Of(CardSet.Shipped)[card.Number]));

    [Fact]
    public void Matches_EndAndLoseNoCard()
    {
        for (var seed = 0; seed < 600; seed++)
        {
            var consistency = new Consistency();
            var match = Match.Begin(setup(seed), consistency);
            var dice = new Dice((ulong)seed);
            var answers = 0;

            while (next(match) is { } decision)
            {
                var answer = Chance.Answer(decision, ref dice);
                require(match.Answer(decision.Seat, answer), match, $"{answer} is refused");
                // The 5000th answer fails the test, so a match that goes round in circles can't
                // hang it.
                require(++answers < 5000, match, "there is no end");
                consistency.Check(match);
            }
        }
    }

    [Fact]
    public void ACopy_GoesOnAsItsOriginal()
    {
        for (var seed = 0; seed < 21; seed++)
        {
            var lines = new List<string>();
            var match = Match.Begin(setup(seed), new MatchText(lines.Add));
            var dice = new Dice((ulong)seed);
            // From is how many lines the original had told when the copy was made. The copies are
            // left alone until the original is over.
            var copies = new List<(Match Match, List<string> Lines, int From)>();

            while (next(match) is { } decision)
            {
                // Copies see none of what the original does, and the other way round.
                if (dice.Roll(10) == 0)
                {
                    var heard = new List<string>();
                    copies.Add((match.Copy(new MatchText(heard.Add)), heard, lines.Count));
                }

                match.Answer(decision.Seat, Chance.Answer(decision, ref dice));
            }

            // With 100 lines told in all and 40 of them before the copying, the last 60 that the
            // copy's witness heard must be the original's last 60.
            foreach (var (copy, heard, from) in copies)
            {
                // Skips the answers that the copy already holds, leaving those given to the
                // original after the copying.
                foreach (var (seat, answer, _) in match.Record.Answers.Skip(copy.Record.Answers.Count))
                {
                    require(copy.Answer(seat, answer!), copy, $"{answer} is refused");
                }

                // The copy's witness first hears which ability it is in the middle of.
                Assert.Equal(lines[from..], heard[^(lines.Count - from)..]);
            }
        }
    }

    [Fact]
    public void AWrittenMatch_CanBeRepeated()
    {
        for (var seed = 0; seed < 50; seed++)
        {
            var match = Match.Begin(setup(seed));
            Chance.PlayOut(match, new Dice((ulong)seed));
            var begun = Match.Begin(setup(seed));
            // The imagined match is played out with dice from the same seed as the real one, and
            // its record must repeat just as well.
            var imagined = begun.Imagine(next(begun)!.Seat, seed: 3);
            Chance.PlayOut(imagined, new Dice((ulong)seed));

            foreach (var played in new[] { match, imagined })
            {
                // Goes through text and back, so anything lost on the way shows up as another
                // result or record.
                var repeated = MatchRecord.Parse(played.Record.ToString(), CardSet.Shipped).Repeat(new MatchText(static _ => { }));
                Assert.Equal(played.Result, repeated.Result);
                Assert.Equal(played.Record.ToString(), repeated.Record.ToString());
            }
        }
    }

    [Fact]
    public void WhatIsNotOffered_ChangesNothing()
    {
        var other = Match.Begin(setup(0));
        var dice = new Dice(5);

        for (var seed = 1; seed < 50; seed++)
        {
            var match = Match.Begin(setup(seed));

            while (next(match) is { } decision)
            {
                // What somebody could do in another match, or the other player in this one.
                other = next(other) is null ? Match.Begin(setup(seed)) : other;
                // A finished match has just been replaced by a new one, so there is a decision
                // here. The other match is played on, which keeps the foreign answers changing.
                var elsewhere = next(other)!;
                var foreign = Chance.Answer(elsewhere, ref dice);
                other.Answer(elsewhere.Seat, foreign);
                var before = match.Copy();

                // A foreign answer can happen to fit. Then it isn't tried, as it would move the
                // match on.
                if (!decision.Allows(foreign))
                {
                    Assert.False(match.Answer(decision.Seat, foreign));
                }

                // If the other player has a decision too, Answer isn't called at all, since the
                // pass could count.
                Assert.True(match.DecisionOf(1 - decision.Seat) is not null || !match.Answer(1 - decision.Seat, Answer.Pass));
                // The very same object, not an equal one: a refused answer must not even make the
                // decision anew.
                Assert.Same(decision, match.DecisionOf(decision.Seat));
                Assert.Equal(before.Record.Answers.Count, match.Record.Answers.Count);
                match.Answer(decision.Seat, Chance.Answer(decision, ref dice));
            }
        }
    }

    /// <summary>Whatever becomes of a card, both clients know as much of it as somebody who comes new.</summary>
    [Fact]
    public void Clients_MissNothing()
    {
        for (var seed = 0; seed < 16; seed++)
        {
            var clients = new Onlookers(new MatchText(static _ => { }));
            var match = Match.Begin(setup(seed), clients);
            var dice = new Dice((ulong)seed);

            for (var answers = 0; next(match) is { } decision; answers++)
            {
                match.Answer(decision.Seat, Chance.Answer(decision, ref dice));

                // Checks after the 1st, 5th, 9th answer and so on, but not during the opening.
                if (answers % 4 == 0 && match.Phase != Phase.Opening)
                {
                    clients.Check(match);
                }
            }
        }
    }

    private static Decision? next(Match match) => match.DecisionOf(0) ?? match.DecisionOf(1);

    /// <summary>In turn two theme decks against each other, and players who have all the power that they need and any cards at all.</summary>
    private static MatchSetup setup(int seed)
    {
        var decks = CardSet.Shipped.Decks;
        var dice = new Dice((ulong)seed);
        // Even seeds pair theme decks like the digits of a number: with ten decks, seed 46 would
        // give 23 and so decks 3 and 2. Odd seeds draw both sides from the same dice, the second
        // going on where the first stopped.
        return seed % 2 == 0
            ? new MatchSetup((ulong)seed, themeDeck(seed / 2 % decks.Count), themeDeck(seed / 2 / decks.Count % decks.Count))
            : new MatchSetup((ulong)seed, allSorts(), allSorts());

        PlayerSetup themeDeck(int deck) => PlayerSetup.Parse(decks[deck].Name.Replace(' ', '-'), CardSet.Shipped);

        PlayerSetup allSorts()
        {
            var known = Printings.Of(CardSet.Shipped);
            // Tokens are left out, so the decks, hands and markets made here hold none.
            Printed[] all = [.. CardSet.Shipped.Cards.Where(card => card.Rarity != Rarity.Token).Select(card => known[card.Number])];
            return new PlayerSetup([.. Enumerable.Range(0, 60).Select(_ => dice.Pick(all))])
            {
                Hand = [.. Enumerable.Range(0, 7).Select(_ => dice.Pick(all))],
                Market = [.. Enumerable.Range(0, 5).Select(_ => dice.Pick(all))],
                Power = [.. all.Where(card => card.Card.Rarity == Rarity.Basic).SelectMany(card => Enumerable.Repeat(card, 3))],
            };
        }
    }

    private static void require(bool isSo, Match match, string fault)
    {
        if (!isSo)
        {
            Assert.Fail($"{fault}. See it by ./serve --match '{match.Record}'");
        }
    }
}
