using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.conversations;
using vantrel.server.matches.live;
using vantrel.server.matches.telling;

namespace vantrel.server.friends;

/// <summary>The matches for which friends have asked each other, until there is an answer. Nobody has two of them.</summary>
internal sealed class Challenges(LocalServer server)
{
    /// <summary>Why strangers can't be asked.</summary>
    public const string NotAFriend = "RequestMatchWithSpecificClientError.NotAFriend";

    /// <summary>For an answer.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(60);

    /// <summary>For a deck. Whoever has asked sees that it is being chosen, and can go.</summary>
    private static readonly TimeSpan patienceForDeck = TimeSpan.FromMinutes(10);

    /// <summary>Each challenge is a question in the middle of somebody's screen.</summary>
    private readonly Pace pace = new(10, TimeSpan.FromMinutes(5), server.Time);

    private readonly Lock turn = new();
    private readonly List<Challenge> open = [];

    /// <summary>Asks a friend for a match. If they have asked the player too, it begins.</summary>
    /// <returns>Why they can't be asked, as a reason that clients know; none if they are.</returns>
    /// <exception cref="RefusedException">The player has asked too often, which clients don't know.</exception>
    public string? Ask(Entrant challenger, Account opponent)
    {
        Challenge asked;

        lock (turn)
        {
            // They may be parting in this very moment, which ends what is open between them.
            if (!server.Friends.Are(challenger.Account, opponent))
            {
                return NotAFriend;
            }

            // Whoever asks second may not have heard of it yet.
            if (take(one => one.Challenger.Account.ID == opponent.ID && one.Opponent.ID == challenger.Account.ID) is { } theirs)
            {
                return tryBegin(theirs, challenger) ? null : "RequestMatchWithSpecificClientError.OpponentAlreadyInGame";
            }

            if (server.Registry.Of(opponent) is not { } other)
            {
                return "RequestMatchWithSpecificClientError.OpponentNotOnline";
            }

            // Clients refuse for players who are called to a match or still being introduced, who never see that they were asked.
            if (!server.Friends.IsFree(opponent) || server.Matches.Of(opponent) is not null || isBusy(opponent)
                || server.Appointments.Concern(opponent) || !Progress.IsIntroduced(opponent, server))
            {
                return "RequestMatchWithSpecificClientError.OpponentAlreadyInGame";
            }

            if (server.Matches.IsWaiting(opponent))
            {
                return "RequestMatchWithSpecificClientError.AlreadyInQueue";
            }

            if (server.Matches.Of(challenger.Account) is not null || server.Matches.IsWaiting(challenger.Account) || isBusy(challenger.Account)
                || challenger.Session.IsOver)
            {
                return "RequestMatchWithSpecificClientError.Busy";
            }

            if (!pace.TryGoOn(challenger.Account))
            {
                throw new RefusedException("friend.challenges.many");
            }

            asked = new Challenge(challenger, opponent, Guid.NewGuid());
            open.Add(asked);
            challenger.Session.Send(new MatchRequestSent($"{asked.Path}", opponent.ID));
            other.Send(new MatchRequested($"{asked.Path}", challenger.Account.ID, []));
        }

        _ = wait(asked);
        return null;
    }

    /// <summary>Asks a friend whom the computer plays. Whoever has asked the player in this very moment would wait for somebody who plays by then.</summary>
    /// <inheritdoc cref="Ask(Entrant, Account)"/>
    public string? Ask(Entrant challenger, Companion companion)
    {
        lock (turn)
        {
            EndAllOf(challenger.Account);
            return server.Companions.Challenges.Accept(companion, challenger);
        }
    }

    /// <summary>Whether the player has asked somebody or was asked, and there is no answer yet.</summary>
    public bool Concern(Account account)
    {
        lock (turn)
        {
            return isBusy(account);
        }
    }

    /// <summary>Ends it before there is a match. Both hear of it but the one who wanted that.</summary>
    /// <param name="by">Who ends it; none if time or the server does.</param>
    /// <param name="why">What the challenger hears: "Rejected", "Canceled", "Timeout" or "Unavailable".</param>
    public void End(string path, Account? by, string why)
    {
        lock (turn)
        {
            if (open.Find(one => $"{one.Path}" == path && (by is null || one.Opponent.ID == by.ID || one.Challenger.Account.ID == by.ID)) is { } challenge)
            {
                end(challenge, by, why);
            }
        }
    }

    /// <summary>Ends what a player has asked or was asked.</summary>
    public void EndAllOf(Account account)
    {
        lock (turn)
        {
            if (find(account) is { } challenge)
            {
                end(challenge, account, "Unavailable");
            }
        }
    }

    /// <summary>Part of the game has closed. If that is the friends, only those who have said yes still get to their match.</summary>
    public void LeaveClosed()
    {
        if (!server.Features.IsClosed("Social"))
        {
            return;
        }

        lock (turn)
        {
            foreach (var challenge in open.FindAll(static one => !one.IsAccepted))
            {
                end(challenge, null, "Unavailable");
            }
        }

        server.Companions.Challenges.EndAll();
    }

    /// <summary>Ends what two players have asked each other.</summary>
    public void EndBetween(Account one, Account other)
    {
        lock (turn)
        {
            if (find(one) is { } challenge && challenge == find(other))
            {
                end(challenge, null, "Unavailable");
            }
        }
    }

    /// <summary>The player has said yes. Whoever waits for them hears of it, and they have time for their deck.</summary>
    public void Accept(string path, Account opponent)
    {
        lock (turn)
        {
            if (open.Find(one => $"{one.Path}" == path && one.Opponent.ID == opponent.ID) is { IsAccepted: false } challenge)
            {
                challenge.IsAccepted = true;
                challenge.Challenger.Session.Send(new MatchRequestAccepted(challenge.Path));
            }
        }
    }

    /// <summary>Begins the match for which a player was asked, unless that is over.</summary>
    /// <returns>Whether it begins.</returns>
    public bool TryBegin(string path, Entrant opponent)
    {
        lock (turn)
        {
            return take(one => $"{one.Path}" == path && one.Opponent.ID == opponent.Account.ID) is { } challenge && tryBegin(challenge, opponent);
        }
    }

    /// <summary>Clients know only one challenge at a time, also if the computer plays the other one.</summary>
    private bool isBusy(Account account) => find(account) is not null || server.Companions.Challenges.Concern(account);

    private Challenge? find(Account account) => open.Find(one => one.Opponent.ID == account.ID || one.Challenger.Account.ID == account.ID);

    private Challenge? take(Predicate<Challenge> isMeant)
    {
        var challenge = open.Find(isMeant);

        if (challenge is not null)
        {
            open.Remove(challenge);
        }

        return challenge;
    }

    /// <summary>If one of them plays or waits for somebody else by now, the challenger hears that, and only then can anybody else ask them.</summary>
    private bool tryBegin(Challenge challenge, Entrant opponent)
    {
        if (server.Matches.Begin(challenge.Challenger, opponent, new Purpose("FriendChallenge"), Game.Casual) is null)
        {
            return true;
        }

        challenge.Challenger.Session.Send(new MatchRequestRejected($"{challenge.Path}", "Unavailable"));
        return false;
    }

    private void end(Challenge challenge, Account? by, string why)
    {
        open.Remove(challenge);
        var isTakenBack = challenge.Challenger.Account.ID == by?.ID;

        if (isTakenBack || by is null || why != "Rejected")
        {
            server.Registry.Of(challenge.Opponent)?.Send(new MatchRequestCancelled($"{challenge.Path}"));
        }

        challenge.Challenger.Session.Send(isTakenBack ? new MatchRequestCancelled($"{challenge.Path}") : new MatchRequestRejected($"{challenge.Path}", why));
    }

    private async Task wait(Challenge challenge)
    {
        await Task.Delay(patience, server.Time, server.Stopping).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

        if (challenge.IsAccepted)
        {
            await Task.Delay(patienceForDeck, server.Time, server.Stopping).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }

        if (!server.Stopping.IsCancellationRequested)
        {
            // Whoever has said yes has answered.
            End($"{challenge.Path}", null, challenge.IsAccepted ? "Unavailable" : "Timeout");
        }
    }
}

internal sealed record MatchRequestSent(string Path, Guid OpponentID);

internal sealed record MatchRequestAccepted([property: JsonPropertyName("requestID")] Guid RequestID);

internal sealed record MatchRequested(string Path, Guid OpponentID, Dictionary<string, string> MatchOptions);

internal sealed record MatchRequestRejected(string Path, string FailureType);

internal sealed record MatchRequestCancelled(string Path);
