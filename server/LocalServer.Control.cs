using System.Text;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.conversations.matchmaking;
using vantrel.server.conversations.singles;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.lines;
using vantrel.server.matches;
using vantrel.server.matches.live;
using vantrel.server.matches.telling;
using vantrel.server.notifications;
using vantrel.server.quests;
using vantrel.server.sessions;
using vantrel.server.situations;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server;

/// <content>What developers and tests can look at and have happen while the server runs.</content>
public sealed partial class LocalServer
{
    /// <summary>The session of the player with this user name, if they play.</summary>
    public Session? SessionOf(string username) =>
        Registry.Open.FirstOrDefault(session => string.Equals(session.Username, username, StringComparison.OrdinalIgnoreCase));

    /// <summary>The session that clients know by this identifier, if it goes on.</summary>
    public Session? SessionOf(Guid id) => Registry.Open.FirstOrDefault(session => session.ID == id);

    /// <summary>Makes an account that begins in the named situation, like "returning-player", or lets the one of that name begin again.</summary>
    public void MakeAccount(string username, string password, string situation)
    {
        var account = Accounts.Make(username, password, Situation.Named(situation));

        // One that is played now goes on.
        if (Matches.Of(account) is null)
        {
            KeptMatches.ForgetLonely(account);
        }
    }

    /// <summary>Has a message wait until the player's client has dealt with it, also while they don't play.</summary>
    /// <param name="username">The player.</param>
    /// <param name="name">The client's name for the message.</param>
    /// <param name="value">Its members as JSON.</param>
    /// <exception cref="FormatException">It isn't JSON.</exception>
    public void Notify(string username, string name, string value) => Notices.Send(accountOf(username), Envelope.Parse(name, value));

    /// <summary>Gives a player something, wherever they are, or takes it if the amount is below zero.</summary>
    /// <param name="username">The player.</param>
    /// <param name="currency">Such as "gold", "gems", "shards", "forgeTicket" or "draftTicket".</param>
    /// <param name="amount">How much.</param>
    /// <exception cref="FormatException">There is no such currency, or the player hasn't so much to take.</exception>
    public void Give(string username, string currency, int amount)
    {
        if (!Enum.TryParse<Currency>(currency, ignoreCase: true, out var known) || !Enum.IsDefined(known))
        {
            throw new FormatException($"There is no currency {currency}, but {string.Join(", ", Enum.GetNames<Currency>())}.");
        }

        if (Ledger.Enter(accountOf(username), $"gift {Guid.NewGuid()}", "Given by hand", [new Money(known, amount)]) is { IsRefused: true } refused)
        {
            throw new FormatException($"{username} lacks {refused.Missing[0].Amount}.");
        }
    }

    /// <summary>What the player has gained and lost, the oldest first: by which event, and how much of what.</summary>
    /// <param name="username">The player.</param>
    /// <param name="known">How many of the oldest entries to leave out.</param>
    public IReadOnlyList<(string Cause, (string What, int Amount)[] Changes)> LedgerOf(string username, int known = 0) =>
        [.. Ledger.EntriesOf(accountOf(username), known).Select(static entry => (
            entry.Cause,
            entry.Changes.Select(static change => (change is Money money ? $"{money.Currency}" : $"{((Copies)change).Archetype}", change.Amount)).ToArray()))];

    /// <summary>
    /// Has the player live some days ahead of everybody else, so that new quests, weeks and seasons come. They hear of them at the next sign-in.
    /// </summary>
    public void PassDays(string username, int days)
    {
        var account = accountOf(username);
        Calendar.GoAhead(account, days);
        WinsOfTheDay.GoAhead(account, days);
    }

    /// <summary>The messages that wait for the player, the oldest first, as they are sent.</summary>
    public IReadOnlyList<string> NotificationsOf(string username) => [.. Notices.Of(accountOf(username)).Select(static notification => notification.Payload)];

    /// <summary>Makes two players friends, without asking them.</summary>
    public void Befriend(string username, string other) => Friends.Befriend(accountOf(username), accountOf(other));

    /// <summary>Has a friend whom the computer plays write to the player and ask them for a match at once.</summary>
    public void HaveFriendAsk(string username) => Companions.Visit(accountOf(username), TimeSpan.Zero);

    /// <summary>By which clients ask for the match of a situation, such as "match-midway".</summary>
    public static Guid SolitaireOf(string situation) => StableID.Of(situation);

    /// <summary>Begins a match of the player, into which they come by asking to go on with it.</summary>
    /// <param name="username">The player.</param>
    /// <param name="match">As matches are written down, such as "7 kindling high-water": a seed and two decks.</param>
    /// <param name="opponent">Comes into it in the same way; null for the computer.</param>
    /// <param name="winsNeeded">How many games one of them has to win.</param>
    /// <returns>The identifier of the game.</returns>
    public Guid BeginMatch(string username, string match, string? opponent = null, int winsNeeded = 1)
    {
        var account = accountOf(username);
        PreparedMatch.SetForSignIn(account, match, winsNeeded);
        Matches.Prepare(account, opponent is null ? null : accountOf(opponent));
        return Matches.Of(account)!.Value.Match.Game.ID;
    }

    /// <summary>Has two players meet in a match that belongs to nothing. They are called to it.</summary>
    /// <param name="username">One of them.</param>
    /// <param name="other">Null for the computer.</param>
    /// <param name="wait">After which it begins in any case.</param>
    /// <returns>The identifier of the game.</returns>
    public Guid SetMatch(string username, string? other, TimeSpan wait) => Appointments.Set(accountOf(username), other is null ? null : accountOf(other), wait);

    /// <summary>A match that was set doesn't take place, as when one of the players gives up what it belongs to.</summary>
    public void CallOff(Guid match) => Appointments.Cancel(match);

    /// <summary>Has a player watch another one's match at once, as staff do.</summary>
    /// <exception cref="FormatException">The player isn't there, or the other one plays no match.</exception>
    public void HaveWatch(string username, string other)
    {
        var watched = accountOf(other);

        if (SessionOf(username) is not { } session || Matches.Of(watched) is not var (match, _))
        {
            throw new FormatException($"{username} can't watch {other} now.");
        }

        session.Send(new AdminObserveMatch(match.Game.ID));

        if (Matches.Watch(session, watched) is { } reason)
        {
            throw new FormatException($"{username} can't watch {other} now: {reason}.");
        }
    }

    /// <summary>The game that the player is in, and what they call their deck, unless the match has brought that; null if they play none.</summary>
    public (Guid Game, string? Deck)? MatchOf(string username) =>
        Matches.Of(accountOf(username)) is var (match, seat) ? (match.Game.ID, match.Game.Players[seat].DeckName) : null;

    /// <summary>
    /// The player's match as it would be told to them if they came into it now, and its record so far. Only while the match waits for
    /// that player.
    /// </summary>
    public (string State, string Record) DescribeMatch(string username)
    {
        var (match, seat) = Matches.Of(accountOf(username)) ?? throw new InvalidOperationException($"{username} plays no match.");
        var newcomer = new Telling(seat, match.Game, static _ => { });
        return (Encoding.UTF8.GetString(Json.Write(newcomer.State(match.Table.Match))), $"{match.Table.Match.Record}");
    }

    /// <summary>Has the player's match fail halfway through its next step, as a fault in the rules would. It goes back to how it was before.</summary>
    /// <exception cref="FormatException">There is no such match.</exception>
    public void FailMatch(string username)
    {
        var (match, _) = Accounts.Find(username) is { } account && Matches.Of(account) is { } played
            ? played
            : throw new FormatException($"{username} plays no match.");
        match.Post(() =>
        {
            var seat = match.Table.Match.DecisionOf(0) is null ? 1 : 0;

            if (match.Table.Match.DecisionOf(seat) is { } decision)
            {
                match.Table.DecideFor(seat, decision);
            }

            throw new InvalidOperationException("The match was told to fail.");
        });
    }

    /// <summary>The user identifier and token with which the player signs in through a partner's account service.</summary>
    public (long UserID, string Token) PartnerProof(string username)
    {
        var account = accountOf(username);
        return (account.Number, Tokens.IssueForPartner(account));
    }

    /// <summary>Refuses new connections of the game until told otherwise, as if the server were down. The present ones stay.</summary>
    public void SetReachable(bool reachable)
    {
        foreach (var listener in (ReadOnlySpan<Listener>)[gatewayListener, gameListener])
        {
            listener.Close();

            if (reachable)
            {
                listener.Open();
            }
        }
    }

    /// <summary>Tells all clients that tournaments may have changed, so that they ask anew.</summary>
    public void RefreshTournaments() => new TournamentClock(this).TellOfChange();

    /// <summary>Switches a part of the game on or off and tells all clients.</summary>
    public void SwitchFeature(string name, bool open)
    {
        Features.Switch(name, open, Registry.Open);
        Matches.LeaveClosed();
        Challenges.LeaveClosed();
    }

    /// <summary>Reads the content files anew, packs those that are packed, and tells all clients what has changed.</summary>
    /// <exception cref="FormatException">Something in them is wrong; then the content stays as it is.</exception>
    public void ReadContent()
    {
        var before = Content.Get<Economy>();
        Content.ReadAgain(Registry.Open);
        Companions.Know();
        var now = Content.Get<Economy>();

        // Nobody may be surprised by a price.
        foreach (var session in now == before ? [] : Registry.Open.Where(static session => session.Stage == Stage.SignedIn))
        {
            if (!before.CardPrices.SequenceEqual(now.CardPrices) || !before.SalePrices.SequenceEqual(now.SalePrices))
            {
                session.CardPrices.Tell(now, SinglesPrices.Of(now));
            }

            Shop.TellIfChanged(session, session.Account!);
        }
    }

    private Account accountOf(string username) =>
        Accounts.Find(username) ?? throw new ArgumentException($"There is no account {username}.", nameof(username));
}
