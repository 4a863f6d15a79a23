using vantrel.server.accounts;
using vantrel.server.matches.live;
using vantrel.server.matches.telling;
using vantrel.server.sessions;

namespace vantrel.server.friends;

/// <summary>The matches to which staff have invited two players each, to watch them. They begin when both have said yes.</summary>
internal sealed class Invitations(LocalServer server)
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(90);

    private readonly Lock turn = new();
    private readonly List<Invitation> open = [];

    /// <returns>Why they can't be invited, as the key of a text; none if they are.</returns>
    public string? Ask(Session staff, Account one, Account other)
    {
        Account[] players = [one, other];
        var invitation = new Invitation(staff, players, $"{Guid.NewGuid()}");

        lock (turn)
        {
            if (Array.Exists(players, player => !server.Friends.IsFree(player) || server.Registry.Of(player) is null
                || player.ID == staff.Account!.ID
                || open.Exists(one => one.Concerns(player))
                || server.Matches.Of(player) is not null
                || server.Matches.IsWaiting(player)
                || server.Challenges.Concern(player)))
            {
                return "observer.invite.busy";
            }

            open.Add(invitation);
            staff.Send(new SpectatedMatchRequestSent(invitation.Path));

            foreach (var player in players)
            {
                server.Registry.Of(player)?.Send(new MatchRequested(invitation.Path, staff.Account!.ID, new() { ["ObserveGameRequest"] = "true" }));
            }
        }

        _ = wait(invitation);
        return null;
    }

    /// <summary>An invited player says yes, and waits for the other one.</summary>
    /// <returns>Whether there is such an invitation.</returns>
    public bool Accept(string path, Entrant player)
    {
        lock (turn)
        {
            if (open.Find(one => one.Path == path && Array.Exists(one.Players, asked => asked.ID == player.Account.ID)) is not { } invitation)
            {
                return false;
            }

            invitation.Ready.RemoveAll(one => one.Account.ID == player.Account.ID);
            invitation.Ready.Add(player);

            if (invitation.Ready.Count < invitation.Players.Length)
            {
                player.Session.Send(new MatchRequestSent(path, invitation.Staff.Account!.ID));
            }
            else if (server.Matches.Begin(invitation.Ready[0], invitation.Ready[1], new Purpose("FriendChallenge"), Game.Casual) is null)
            {
                open.Remove(invitation);
                server.Matches.Watch(invitation.Staff, invitation.Players[0], isStaff: true);
            }
            else
            {
                end(invitation, by: null, "Unavailable");
            }

            return true;
        }
    }

    /// <summary>Ends it before there is a match. All hear of it but the one who wanted that.</summary>
    /// <param name="by">Who ends it; none if time or the server does.</param>
    /// <param name="why">What staff hear: "Rejected", "Canceled", "Timeout" or "Unavailable".</param>
    public void End(string path, Account? by, string why)
    {
        lock (turn)
        {
            if (open.Find(one => one.Path == path && (by is null || one.Concerns(by))) is { } invitation)
            {
                end(invitation, by, why);
            }
        }
    }

    /// <summary>Ends all that somebody is part of.</summary>
    public void EndAllOf(Account account)
    {
        lock (turn)
        {
            foreach (var invitation in open.FindAll(one => one.Concerns(account)))
            {
                end(invitation, account, "Unavailable");
            }
        }
    }

    private void end(Invitation invitation, Account? by, string why)
    {
        open.Remove(invitation);

        foreach (var player in invitation.Players.Where(player => player.ID != by?.ID || invitation.Ready.Exists(one => one.Account.ID == player.ID)))
        {
            server.Registry.Of(player)?.Send(new MatchRequestCancelled(invitation.Path));
        }

        invitation.Staff.Send(invitation.Staff.Account!.ID == by?.ID
            ? new MatchRequestCancelled(invitation.Path)
            : new MatchRequestRejected(invitation.Path, why));
    }

    private async Task wait(Invitation invitation)
    {
        await Task.Delay(patience, server.Time, server.Stopping).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

        if (!server.Stopping.IsCancellationRequested)
        {
            End(invitation.Path, null, "Timeout");
        }
    }

    /// <param name="Staff">Who wants to watch.</param>
    /// <param name="Path">By which all three name it.</param>
    private sealed record Invitation(Session Staff, Account[] Players, string Path)
    {
        /// <summary>Who has said yes.</summary>
        public List<Entrant> Ready { get; } = [];

        public bool Concerns(Account account) => Staff.Account!.ID == account.ID || Array.Exists(Players, player => player.ID == account.ID);
    }
}

internal sealed record SpectatedMatchRequestSent(string Path);
