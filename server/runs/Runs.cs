using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.conversations;
using vantrel.server.conversations.matchmaking;
using vantrel.server.conversations.observing;
using vantrel.server.decks;
using vantrel.server.economy;
using vantrel.server.matches.live;
using vantrel.server.matches.messages;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.matches.telling;
using vantrel.server.rewards;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.runs;

/// <summary>The runs of players, one of each kind at a time. They wait where their players have left them.</summary>
internal sealed class Runs(LocalServer server)
{
    /// <summary>Whoever wins fewer loses a star.</summary>
    public const int WinsForStars = 3;

    /// <summary>By which a match tells its run.</summary>
    private const string option = "runID";

    public RunBook Book => server.Content.Get<RunBook>();

    /// <summary>None if there is none under way.</summary>
    public Run? Of(Account account, RunMode mode) => account.Note<Run>(noteOf(mode))?.With(Printings.Of(server.Cards.Set));

    public static void Keep(Account account, RunMode mode, Run run) => account.SetNote(noteOf(mode), run);

    public RunRules RulesOf(RunMode mode) => Book.Runs[mode.Name];

    /// <summary>Has the player begin a run. Call it where this is stored together with what they pay.</summary>
    /// <exception cref="RefusedException">They are in one already, or none begins now.</exception>
    public Run Begin(Account account, RunMode mode, Func<Run> make)
    {
        if (Of(account, mode) is not null)
        {
            throw new RefusedException("runs.running");
        }

        server.Features.Expect(mode.Feature);
        var run = make();
        Keep(account, mode, run);
        return run;
    }

    /// <summary>A new run, which is not kept yet.</summary>
    /// <param name="decks">Of the opponents; their own if there are none.</param>
    public static Run Make(Account account, RunMode mode, RunBook book, CardSet cards, IReadOnlyList<string>? decks = null)
    {
        var rules = book.Runs[mode.Name];
        var rivals = book.People.Take(rules.Opponents)
            .Select((person, i) => new Rival(
                person.NameKey, person.Portrait.ID, Pictures.Of(person.Portrait), decks?[i] ?? $"{PlayerSetup.Of(person.Deck, cards)}"));
        return new Run(Guid.NewGuid(), [.. rivals], rules.Lives) { Step = StepFor(mode.StarsOf(account)) };
    }

    /// <summary>How hard the first opponent is: every other star makes them a step better.</summary>
    public static int StepFor(int stars) => stars / 2;

    /// <summary>Begins the match against whoever is next, or tells why not.</summary>
    /// <param name="own">The player's own deck, whose looks they have in the match; null where they play with another one.</param>
    public void Play(Session session, RunMode mode, Run run, PlayerSetup side, SerializableDeck? own = null)
    {
        if (run.IsOver || server.Tournaments.CallSoon(session.Account!))
        {
            session.Send(new MatchRequestError(run.IsOver ? "runs.over" : "tournament.error.other_cup"));
            return;
        }

        var (cards, rival, step) = (server.Cards, run.Rivals[run.Wins], run.Step + run.Wins);
        var deck = PlayerSetup.Parse(rival.Deck, cards.Set, Printings.Of(cards.Set).StandIn);
        var setup = run.Prepared is { } prepared
            ? MatchRecord.Parse(prepared, cards.Set).Setup
            : new MatchSetup((ulong)server.Chance.NextInt64(), side, deck with { Health = Steps.HealthAt(step) }) { HasFirstHands = true };
        var opponent = Participants.Computer(cards.Set, Participants.PersonOf(session.Account!, cards, own), setup) with
        {
            Name = rival.Name, Avatar = new Portrait(rival.Portrait, rival.Picture),
        };
        var purpose = new Purpose(mode.Feature)
        {
            Options = new Dictionary<string, string>([.. mode.Options, new(option, $"{run.ID}")]), Skill = Steps.SkillAt(step),
        };

        if (server.Matches.Begin(new Entrant(session, setup.One.Deck) { Chosen = own }, setup, purpose, opponent: opponent) is { } reason)
        {
            session.Send(new MatchQueueJoinFailed(reason));
        }
    }

    /// <summary>A match of the run is over.</summary>
    /// <param name="hasWon">Null if nobody has: then the player meets the same opponent once more.</param>
    /// <param name="told">What else the player is told of it.</param>
    public void GoOn(Account account, Game game, bool? hasWon, VantrelGameCompleted told)
    {
        if (Array.Find(RunMode.All, one => one.Feature == game.For.Feature) is { } mode
            && Of(account, mode) is { } run && game.For.Options.GetValueOrDefault(option) == $"{run.ID}")
        {
            run = hasWon is { } isWin ? mode.GoOn(run.After(isWin), isWin, server) : run;
            Keep(account, mode, run);
            server.Achievements.Reach(account, $"{mode.Name.ToLowerInvariant()} wins", run.Wins, told);
            server.Registry.Of(account)?.SendOnceStored(mode.Tell(server, account, run));
        }
    }

    /// <summary>Ends the run, whether it is over or given up, and pays for its wins.</summary>
    /// <param name="tell">The message that says so. If it has rewards it reaches the player as what they have to see.</param>
    /// <param name="before">Tells what has to be heard earlier; none if nothing has.</param>
    /// <exception cref="RefusedException">There is none, so it was paid before.</exception>
    public void End(Session session, Account account, RunMode mode, Func<IReadOnlyList<Reward>, Offer> tell, Action? before = null) =>
        account.Database.Together(() =>
        {
            var run = Of(account, mode) ?? throw new RefusedException("runs.none");
            account.Forget(noteOf(mode));
            var chests = RulesOf(mode).ChestsFor(run.Wins, mode.StarsOf(account)).Select(metal => server.Content.Get<Economy>().ChestOf(metal).ID).ToArray();
            Reward[] rewards = [.. chests.Length > 0 ? [new VantrelChestReward(chests)] : Array.Empty<Reward>(), .. mode.MoreFor(server, account, run)];

            changeStars(session, account, mode, run);
            before?.Invoke();
            mode.Ended(session, account, run);

            if (rewards.Length > 0)
            {
                server.Rewards.Grant(account, $"run {run.ID}", [tell(rewards)]);
            }
            else
            {
                session.SendOnceStored(tell(rewards));
            }
        });

    /// <summary>Players whose run can't be read any more get back what they have paid, and may begin another.</summary>
    public void PayBackLost()
    {
        foreach (var (account, mode) in RunMode.All.SelectMany(mode => server.Accounts.With(noteOf(mode)).Select(account => (account, mode))))
        {
            if (Of(account, mode) is null)
            {
                account.Database.Together(() =>
                {
                    account.Forget(noteOf(mode));

                    if (mode is PickMode)
                    {
                        server.Shop.PayBack(account, RunEntries.EntryTo(mode, server.Cards.Set).ID);
                    }
                });
            }
        }
    }

    private static string noteOf(RunMode mode) => $"run {mode.Name}";

    private void changeStars(Session session, Account account, RunMode mode, Run run)
    {
        var before = mode.StarsOf(account);
        var now = Math.Clamp(before + (run.IsWon ? 1 : run.Wins < WinsForStars ? -1 : 0), 0, RulesOf(mode).MostStars);

        if (mode.Stars is { } stars && now != before)
        {
            GameAttribute[] changes = [new(stars, now)];
            account.Write(changes);
            session.SendOnceStored(new AccountPropertiesUpdated(account.ID, changes));
        }
    }
}
