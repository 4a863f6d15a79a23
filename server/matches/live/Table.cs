using vantrel.server.campaigns.guided;
using vantrel.server.cards;
using vantrel.server.decks;
using vantrel.server.matches.computer;
using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;
using vantrel.server.matches.messages;
using vantrel.server.matches.offers;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;
using vantrel.server.wire;

namespace vantrel.server.matches.live;

/// <summary>
/// Plays a match with clients: tells each what happens, offers them what they have to decide, and takes their answers. It knows neither
/// sessions nor threads.
/// </summary>
/// <param name="game">As its players know it.</param>
/// <param name="record">How it begins, and what has been decided before.</param>
/// <param name="seats">None where nobody has to be told, since the computer plays.</param>
internal sealed class Table(Game game, MatchRecord record, IReadOnlyList<Seat?> seats) : IWitness
{
    private readonly Declarations declarations = new(seats);

    /// <summary>Whether all answers are there already, those that nobody was asked for too.</summary>
    private bool isRepeating;

    public LocalServerSettings Settings { get; init; } = new();

    /// <summary>Leads the first player through the match; none for players who know the way.</summary>
    public Guide? Guide { get; init; }

    /// <summary>Runs between two games; null during each.</summary>
    public Sidedecking? Between { get; private set; }

    public Game Game => game;

    public Match Match { get; private set; } = null!;

    /// <summary>For whoever reads the journal.</summary>
    public string HowToSeeIt => $"To see it: ./serve --match '{Match.Record}'";

    private IEnumerable<Seat> players => seats.OfType<Seat>();

    public void Begin()
    {
        foreach (var player in players)
        {
            tellOfClocks(player);
        }

        isRepeating = record.Answers.Count > 0;
        Match = Match.Begin(record.Setup, this);
        offer();

        foreach (var one in record.Answers.Where(static one => one.Imagined is null))
        {
            if (one.Answer is null)
            {
                Resign(one.Seat);
            }
            else
            {
                Decide(one.Seat, one.Answer);
            }
        }

        isRepeating = false;
    }

    /// <summary>A game of several is over. Players may change their decks for the next one.</summary>
    public void BeginSidedecking()
    {
        var (now, loser) = (Settings.Time.GetUtcNow(), Match.Result!.Winner is { } winner ? 1 - winner : null as int?);
        var deadline = new Deadline(Settings, now + Settings.SidedeckTime);
        Between = new Sidedecking(game, seats, [sideOf(record.Setup.One), sideOf(record.Setup.Other)], loser, deadline);
        Between.Begin(now);
    }

    /// <summary>Begins the next game of the match, with the decks that players have chosen for it.</summary>
    public void BeginNext()
    {
        game.Series = game.Series with { Records = [.. game.Series.Records, $"{Match.Record}"] };
        var between = Between!;
        Between = null;

        foreach (var player in players)
        {
            player.Telling.Say(new SelectionFinished());
            player.BeginAnew(game);
        }

        record = new MatchRecord(new MatchSetup(Match.Record.Setup.Seed + 1, between.SideOf(0), between.SideOf(1), between.First), []);
        var next = record.Setup;
        Match = Match.Begin(next, this);
        offer();
    }

    /// <summary>Goes on from an earlier moment, since what came after it has failed halfway. All players are told anew how things are.</summary>
    public void GoBackTo(MatchRecord earlier, Series series)
    {
        game.Series = series;
        Match = earlier.Repeat().Copy(this);

        foreach (var player in players)
        {
            tellAnew(player);
            Between?.Ask(player, Settings.Time.GetUtcNow());
        }

        offer();
    }

    public void Hear(Match match, Happening happening)
    {
        if (happening is MatchEnded ended)
        {
            game.Series = game.Series.Count(ended.Winner);
        }

        foreach (var player in players)
        {
            player.Hear(match, happening);
        }
    }

    /// <summary>Takes the answer to the offer with this counter. One that is over is passed over: time may have run out on the way.</summary>
    /// <param name="read">What the player means; none for nonsense.</param>
    /// <param name="namesOneFighter">Whether an attacker or blocker in it is only the first one.</param>
    /// <returns>Whether there was nothing wrong with it. Otherwise nothing has happened.</returns>
    public bool Take(int seat, int counter, Func<Offer, Knowledge, Answer?> read, bool namesOneFighter)
    {
        var player = seats[seat]!;

        if (player.Offer is not { } open || open.Counter != counter)
        {
            return true;
        }

        var answer = read(open, player.Telling.Knowledge);

        if (namesOneFighter && answer?.Moves is [{ Act: Act.Attack or Act.Block } first] && open.Decision.Options.Any(option => option.Allows(first)))
        {
            beginDeclaring(player, open.Decision, first);
            return true;
        }

        // Without any attacker the player goes back; they end their turn only by passing.
        if (!namesOneFighter && answer is { Moves.Count: 0 } && open.Decision.Question == Question.Main)
        {
            GoBack(seat);
            return true;
        }

        if (answer is null || !open.Decision.Allows(answer))
        {
            return false;
        }

        Decide(seat, answer);
        return true;
    }

    /// <summary>Goes on with an answer that is allowed.</summary>
    public void Decide(int seat, Answer answer)
    {
        if (seats[seat] is { } player)
        {
            // Clients pass by themselves where nothing is worth doing, also while nobody looks. What led there can still be seen once more.
            if (answer.Moves.Count > 0 || Match.DecisionOf(seat) is not { Question: Question.Response })
            {
                player.Remember(Match);
            }

            close(player);
            guideOf(player)?.Answered(Match, answer, player.Telling);
            stopClock(player);
            declarations.TakeBack(player, player.Declared.Where(move => !answer.Moves.Any(one => one.Source == move.Source)));
            player.Declared.Clear();

            if (player.Asked is { Question: Question.GiveUp, Source: var latest })
            {
                player.Telling.PutBack(Match, latest);
            }
        }

        var attackers = answer.Moves.Count == 0 ? Match.DecisionOf(seat)?.Attackers : null;
        Match.Answer(seat, answer);

        // Whoever takes back an attack goes on with who attacks.
        if (attackers is { Count: > 0 } && seats[seat] is { } attacking)
        {
            attacking.Declared.AddRange(attackers.Select(static unit => new Move(Act.Attack, unit)));
            beginDeclaring(attacking, Match.DecisionOf(seat)!, [.. attacking.Declared]);
        }

        offer();
    }

    /// <summary>Shows the other player what this one is about to do.</summary>
    public void Declare(int seat, Guid fighterID, Guid opponentID)
    {
        var (player, fighter, opponent) = (seats[seat]!, Find(seat, fighterID), Find(seat, opponentID));

        if (player.Offer?.Decision is not { Question: Question.Main or Question.Block } decision)
        {
            return;
        }

        var move = decision.Question == Question.Main ? new Move(Act.Attack, fighter) : new Move(Act.Block, fighter, opponent);

        // Attackers all attack the enemy player at first.
        if (decision.Options.Any(option => option.Allows(move)) && (move.Act == Act.Block || opponent == Entity.Player(1 - seat)) && mayShow(player))
        {
            declarations.Show(player, move, opponent);
        }
    }

    public void TakeBack(int seat, Guid fighter) =>
        declarations.TakeBack(seats[seat]!, seats[seat]!.Declared.Where(move => move.Source == Find(seat, fighter)));

    /// <summary>What the player has begun counts for nothing, and they get the same offer again.</summary>
    public void GoBack(int seat)
    {
        var player = seats[seat]!;

        if (player.Offer is { } open)
        {
            declarations.TakeBack(player, player.Declared);
            close(player);
            offer(player, open.Decision);
        }
    }

    /// <summary>
    /// Answers for a player whose time is up. Declared blocks stand, declared attackers stay; what must be decided is decided as seems best for them.
    /// </summary>
    public void DecideFor(int seat, Decision decision)
    {
        seats[seat]?.Telling.Say(new PromptMessage("match.timeIsUp", Blocking: false));
        Answer declared = new([.. seats[seat]?.Declared ?? []]);
        var stands = decision.Question == Question.Block && declared.Moves.Count > 0 && decision.Allows(declared);

        if (!stands && seats[seat] is { } player)
        {
            // The client shows them though it was never told.
            foreach (var move in player.Declared)
            {
                player.Telling.Combat.Clear(move);
            }
        }

        Decide(seat, stands ? declared
            : decision.Question == Question.Redraw ? new(new Move(Act.Keep, Entity.Player(seat)))
            : decision.CanPass ? Answer.Pass
            : decision.LeastBlocks.Count > 0 ? new(decision.LeastBlocks)
            : Instinct.Answer(Match, decision));
    }

    public void Resign(int seat)
    {
        foreach (var player in players)
        {
            close(player);
            stopClock(player);
            guideOf(player)?.TakeBack(player.Telling);
        }

        Match.Resign(seat);
    }

    /// <summary>Gives up all games of the match that are still to come, too.</summary>
    public void ResignMatch(int seat)
    {
        // Nobody can lose a game that is over.
        if (Between is not null)
        {
            BeginNext();
        }

        game.Series = game.Series.EndWithThisGame();
        Resign(seat);
    }

    /// <summary>What a player means by an identifier.</summary>
    public Entity Find(int seat, Guid id) => seats[seat]!.Telling.Knowledge.Find(id);

    /// <summary>For what isn't about the match itself.</summary>
    public void ToAll(object message)
    {
        foreach (var player in players)
        {
            player.SendToAll(_ => message);
        }
    }

    /// <summary>Has the sentence on the board say something for a moment.</summary>
    public void Say(LocalizableText words)
    {
        foreach (var telling in players.SelectMany(static player => player.AllTellings))
        {
            telling.Say(new PromptMessage(words, Blocking: false));
        }
    }

    /// <summary>For what a player lets the other one see beside playing.</summary>
    /// <param name="message">Made for what that player knows.</param>
    public void ToOther(int seat, Func<Knowledge, object> message)
    {
        if (seats[1 - seat] is { } other && !seats[seat]!.IsBlocked && mayShow(seats[seat]!))
        {
            other.SendToAll(message);
        }
    }

    /// <summary>For what a player says to both.</summary>
    public void Speak(int seat, object message)
    {
        if (!mayShow(seats[seat]!))
        {
            return;
        }

        if (seats[seat]!.IsBlocked)
        {
            // They don't learn of it.
            seats[seat]!.SendToAll(_ => message);
        }
        else
        {
            ToAll(message);
        }
    }

    public void Replay(int seat) => seats[seat]!.Replay(game.ID);

    /// <summary>The player is told everything anew.</summary>
    /// <param name="seat">Of the player.</param>
    /// <param name="wasAway">Otherwise their client may know the places on the board, and has to keep them.</param>
    public void Resume(int seat, bool wasAway)
    {
        var player = seats[seat]!;
        declarations.TakeBack(player, player.Declared);

        if (!wasAway)
        {
            // The same question gives no more time.
            var asked = player.Asked;
            tellAnew(player);
            player.Asked = asked;
            offer();
            return;
        }

        player.Resume(Match, game);
        tellOfClocks(player);
        guideOf(player)?.Resume(Match, player.Telling);

        if (Between is not null)
        {
            Between.Ask(player, Settings.Time.GetUtcNow());
        }
        else if (Match.DecisionOf(seat) is { } decision)
        {
            offer(player, decision);
        }
    }

    /// <summary>With what a player began the game.</summary>
    public SerializableDeck DeckOf(int seat)
    {
        var player = game.Players[seat];
        return Sidedecking.DeckOf(seat == 0 ? record.Setup.One : record.Setup.Other) with
        {
            DeckName = player.DeckName ?? "", Attributes = player.DeckPicture is { } picture ? [new(CardAttributes.Picture, picture)] : [],
        };
    }

    /// <summary>Somebody begins to watch a player. They are told how things are.</summary>
    public void Watch(int seat, Watcher watcher)
    {
        foreach (var clock in players.Select(static one => one.Clock).OfType<Clock>())
        {
            watcher.Send(new CreateTimer(clock.Shown));
        }

        watcher.Telling.Resume(Match);
        seats[seat]!.Watchers.Add(watcher);
    }

    /// <summary>A player has begun to attack or block with some units, and goes on with others before they are done.</summary>
    private void beginDeclaring(Seat player, Decision decision, params IReadOnlyList<Move> first)
    {
        close(player);

        foreach (var move in first)
        {
            var opponent = move.Act == Act.Attack ? Entity.Player(1 - player.Number) : move.Targets[0];
            player.Telling.Show(new InitialCombatant(player.Telling.Knowledge.IDOf(move.Source), player.Telling.Knowledge.IDOf(opponent)));
        }

        offer(player, decision, isDeclaring: true);
    }

    /// <summary>Nobody knows what the player's client shows of the match, not even whether there is still an offer.</summary>
    private void tellAnew(Seat player)
    {
        player.BeginAnew(game);
        player.Offer = null;

        foreach (var telling in player.AllTellings)
        {
            telling.Resume(Match);
        }

        player.Telling.Say(new SelectionFinished());
        player.Remember(Match);
    }

    /// <summary>Only the first game can begin in the middle.</summary>
    private static PlayerSetup sideOf(PlayerSetup first) => new(first.Deck) { Market = first.Market, Sideboard = first.Sideboard, Hero = first.Hero };

    private void offer()
    {
        foreach (var player in players)
        {
            if (Match.DecisionOf(player.Number) is not { } decision || player.Offer?.Decision == decision)
            {
                continue;
            }

            // Clients would pass by themselves, too, but by the clock and the delay the enemy's would learn that there was something to pass.
            if (!isRepeating && Match.IsTurnEnding && decision.Question == Question.Response && player.LetsTurnsEnd())
            {
                Match.Answer(player.Number, Answer.Pass);
                offer();
                return;
            }

            offer(player, decision);
        }
    }

    private void offer(Seat player, Decision decision, bool isDeclaring = false)
    {
        foreach (var telling in player.AllTellings)
        {
            telling.CatchUp(Match);
        }

        guideOf(player)?.Ask(Match, decision, player.Telling);
        var offers = new Offers(Match, player.Telling);
        var message = isDeclaring ? offers.ForAllFighters(decision) : offers.For(decision);
        player.Offer = new Offer(decision, ++player.Offers);
        message.Counter = player.Offers;
        time(player, decision, message);
        player.Telling.Say(message);
        player.Telling.HasNews = false;
    }

    /// <summary>The same question asked again gives no more time.</summary>
    private void time(Seat player, Decision decision, SelectionMessage message)
    {
        var now = Settings.Time.GetUtcNow();

        if (player.Clock is { } clock && player.Asked != decision)
        {
            var shown = clock.Start(Match, decision);
            ToAll(new ResetTimer(shown));
        }

        player.Asked = decision;
        message.StartingTimestamp = now.ToUnixTimeMilliseconds();
        message.OfferLength = (long)((player.Clock?.Deadline?.EndsAt ?? now) - now).TotalMilliseconds;
    }

    private Guide? guideOf(Seat player) => player.Number == 0 ? Guide : null;

    private bool mayShow(Seat player) => player.MayShow(Settings.Time.GetUtcNow());

    private void tellOfClocks(Seat player)
    {
        foreach (var clock in players.Select(one => one.Clock).OfType<Clock>())
        {
            player.Send(new CreateTimer(clock.Shown));
        }
    }

    private void stopClock(Seat player)
    {
        if (player.Clock is { Deadline: not null } clock)
        {
            ToAll(clock.Stop());
        }
    }

    private static void close(Seat player)
    {
        if (player.Offer is not null)
        {
            player.Offer = null;
            player.Telling.Say(new SelectionFinished());
        }
    }
}
