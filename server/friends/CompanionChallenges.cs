using vantrel.server.accounts;
using vantrel.server.matches.live;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;

namespace vantrel.server.friends;

/// <summary>The matches for which players and friends whom the computer plays have asked each other, until there is an answer.</summary>
internal sealed class CompanionChallenges(LocalServer server, Companions companions)
{
    private readonly Lock turn = new();

    /// <summary>Who has asked a player for a match, and whom a player waits for.</summary>
    private readonly Dictionary<Guid, (Companion Companion, string Path)> challenges = [];

    /// <summary>A player wants to play. They do too, unless they are away or play.</summary>
    public string? Accept(Companion companion, Entrant challenger)
    {
        if (companions.PresenceOf(companion.ID) != "Online")
        {
            return "RequestMatchWithSpecificClientError.OpponentAlreadyInGame";
        }

        var path = $"{Guid.NewGuid()}";

        lock (turn)
        {
            challenges[challenger.Account.ID] = (companion, path);
        }

        challenger.Session.Send(new MatchRequestSent(path, companion.ID));
        _ = companions.AfterThinking(() =>
        {
            if (Take(challenger.Account, companion, path) && BeginMatch(companion, challenger) is not null)
            {
                challenger.Session.Send(new MatchRequestRejected(path, "Unavailable"));
            }
        });
        return null;
    }

    /// <returns>Why there is no match; none if it begins.</returns>
    public string? BeginMatch(Companion companion, Entrant player)
    {
        var cards = server.Cards.Set;
        var setup = new MatchSetup((ulong)server.Chance.NextInt64(), player.Setup, PlayerSetup.Of(companion.Deck, cards));
        var friend = companions.Seen(companion, setup.Other.Deck, Participants.PersonOf(player.Account, server.Cards, player.Chosen));
        return server.Matches.Begin(player, setup, new Purpose("FriendChallenge"), Game.Casual, friend);
    }

    /// <summary>Whether the challenge is still open. It no longer is afterwards.</summary>
    public bool Take(Account player, Companion companion, string path)
    {
        lock (turn)
        {
            return challenges.TryGetValue(player.ID, out var open) && open.Companion == companion && open.Path == path && challenges.Remove(player.ID);
        }
    }

    /// <summary>Whether one of them has asked the player for a match, or the player one of them.</summary>
    public bool Concern(Account player)
    {
        lock (turn)
        {
            return challenges.ContainsKey(player.ID);
        }
    }

    /// <summary>The player doesn't want to play.</summary>
    /// <param name="path">What they have refused; none for whatever there is.</param>
    public void Forget(Account player, string? path = null)
    {
        lock (turn)
        {
            if (challenges.TryGetValue(player.ID, out var open) && (path is null || open.Path == path))
            {
                challenges.Remove(player.ID);
            }
        }
    }

    /// <summary>The player doesn't want to wait.</summary>
    public void Cancel(Account player, string path)
    {
        bool wasOpen;

        lock (turn)
        {
            wasOpen = challenges.TryGetValue(player.ID, out var open) && open.Path == path && challenges.Remove(player.ID);
        }

        if (wasOpen)
        {
            server.Registry.Of(player)?.Send(new MatchRequestCancelled(path));
        }
    }

    /// <summary>Nobody can play against them any more.</summary>
    public void EndAll()
    {
        lock (turn)
        {
            foreach (var (player, (_, path)) in challenges)
            {
                server.Registry.Of(server.Accounts.Find(player)!)?.Send(new MatchRequestRejected(path, "Unavailable"));
            }

            challenges.Clear();
        }
    }

    /// <summary>Asks a player for a match, if they could play now.</summary>
    public void Ask(Companion companion, Account player)
    {
        var path = $"{Guid.NewGuid()}";

        if (server.Features.IsClosed("Social")
            || server.Registry.Of(player) is not { } session
            || !server.Friends.Are(player, companions.AccountOf(companion))
            || !server.Friends.IsFree(player)
            || server.Matches.Of(player) is not null || server.Matches.IsWaiting(player) || server.Challenges.Concern(player)
            || server.Appointments.Concern(player))
        {
            return;
        }

        lock (turn)
        {
            if (!challenges.TryAdd(player.ID, (companion, path)))
            {
                return;
            }
        }

        session.Send(new MatchRequested(path, companion.ID, []));
        _ = companions.After(TimeSpan.FromSeconds(60), () => Cancel(player, path));
    }
}
