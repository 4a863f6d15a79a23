using vantrel.server.cards;
using vantrel.server.matches.records;

namespace vantrel.server.matches.computer;

/// <summary>
/// How hard the computer is, found out by matches that others play against it. The same matches end in the same way on every machine, so
/// that what was set by them can be set anew whenever the computer or the cards change.
/// </summary>
/// <param name="Won">By the other.</param>
/// <param name="Unhurt">How many of these they ended with all their health.</param>
/// <param name="HealthLeft">What they had left in those that they won, together.</param>
internal sealed record Trials(int Matches, int Won, int Unhurt, int HealthLeft)
{
    public double Wins => Won / (double)Matches;

    public double UnhurtWins => Unhurt / Math.Max(1.0, Won);

    public double HealthOfWinners => HealthLeft / Math.Max(1.0, Won);

    /// <param name="player">Who has the first seat, made anew for each match from its number.</param>
    /// <param name="computer">Who has the other one.</param>
    public static Trials Play(int matches, Func<int, MatchSetup> setup, Func<ulong, IPlayer> player, Func<ulong, IPlayer> computer)
    {
        var trials = new Trials(matches, 0, 0, 0);

        for (var i = 0; i < matches; i++)
        {
            var match = Match.Begin(setup(i));
            var health = match.Players[0].Health;
            IPlayer[] players = [player((ulong)i), computer((ulong)i)];

            while (match.Result is null)
            {
                var decision = match.DecisionOf(0) ?? match.DecisionOf(1)!;

                if (!match.Answer(decision.Seat, players[decision.Seat].Decide(match, decision)))
                {
                    throw new InvalidOperationException($"Somebody did what isn't allowed. See it by ./serve --match '{match.Record}'");
                }
            }

            if (match.Result.Winner == 0)
            {
                var left = match.Players[0].Health;
                trials = trials with { Won = trials.Won + 1, Unhurt = trials.Unhurt + (left >= health ? 1 : 0), HealthLeft = trials.HealthLeft + left };
            }
        }

        return trials;
    }

    /// <summary>Each theme deck against each other one in turn.</summary>
    public static Func<int, MatchSetup> WithThemeDecks(CardSet cards)
    {
        PlayerSetup[] decks = [.. cards.Decks.Select(deck => PlayerSetup.Of(deck, cards))];
        return i => new MatchSetup((ulong)i, decks[i % decks.Length], decks[(i + 1 + i / decks.Length % (decks.Length - 1)) % decks.Length]);
    }

    /// <summary>Tells how somebody new and somebody good fare against the computer.</summary>
    /// <param name="overlooks">How much of a hundred things it overlooks; none if it thinks.</param>
    public static void Print(int? overlooks, Func<int, MatchSetup> setup, Action<string> write)
    {
        tell("Somebody new", 840, seed => new Newcomer(seed), computer);
        tell("Somebody good", 84, thinking, computer);

        if (overlooks > 0)
        {
            tell(
                "If it keeps the match close, somebody new", 840, seed => new Newcomer(seed),
                seed => new Computer(TimeSpan.Zero, seed, overlooks.Value) { KeepsItClose = true });
        }

        IPlayer computer(ulong seed) => overlooks is { } much ? new Computer(TimeSpan.Zero, seed, much) : thinking(seed);

        // It plays as well as with half a second for each decision, but not worse where others need the processor too.
        static IPlayer thinking(ulong seed) => new Computer(TimeSpan.MaxValue, seed) { MostTries = 400 };

        void tell(string who, int matches, Func<ulong, IPlayer> player, Func<ulong, IPlayer> opponent)
        {
            var trials = Play(matches, setup, player, opponent);
            write(FormattableString.Invariant(
                $"{who} wins {100 * trials.Wins:0} % of {matches} matches, with {trials.HealthOfWinners:0.0} health left, and unhurt in {100 * trials.UnhurtWins:0} % of these."));
        }
    }
}
