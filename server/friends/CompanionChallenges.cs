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
    private readonly Dictionary<Guid, Open> challenges = [];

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
            challenges[challenger.Account.ID] = new Open(companion, path);
            challenger.Session.Send(new MatchRequestSent(path, companion.ID));
        }

        _ = companions.AfterThinking(() =>
        {
            lock (turn)
            {
                if (isOpen(companion, challenger.Account, path) && !TryBegin(companion, challenger, path))
                {
                    challenger.Session.Send(new MatchRequestRejected(path, "Unavailable"));
                }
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

    /// <summary>Begins the match for which one of them has asked the other, unless that is over. It is afterwards.</summary>
    /// <returns>Whether it begins.</returns>
    public bool TryBegin(Companion companion, Entrant player, string path)
    {
        lock (turn)
        {
            return isOpen(companion, player.Account, path) && challenges.Remove(player.Account.ID) && BeginMatch(companion, player) is null;
        }
    }

    /// <summary>The player has said yes. They can take their time for their deck: whom the computer plays doesn't mind waiting.</summary>
    public void AwaitDeck(Account player, string path)
    {
        lock (turn)
        {
            if (challenges.GetValueOrDefault(player.ID) is { } open && open.Path == path)
            {
                open.IsAccepted = true;
            }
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

    /// <summary>Ends it before there is a match. The player hears of it whoever has asked, as they may be waiting for that to go elsewhere.</summary>
    /// <param name="path">What is over; none for whatever there is.</param>
    public void End(Account player, string? path = null)
    {
        lock (turn)
        {
            if (challenges.TryGetValue(player.ID, out var open) && (path is null || open.Path == path))
            {
                challenges.Remove(player.ID);
                server.Registry.Of(player)?.Send(new MatchRequestCancelled(open.Path));
            }
        }
    }

    /// <summary>Nobody can play against them any more.</summary>
    public void EndAll()
    {
        lock (turn)
        {
            foreach (var (player, open) in challenges)
            {
                server.Registry.Of(server.Accounts.Find(player)!)?.Send(new MatchRequestRejected(open.Path, "Unavailable"));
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
            if (!challenges.TryAdd(player.ID, new Open(companion, path)))
            {
                return;
            }

            session.Send(new MatchRequested(path, companion.ID, []));
        }

        _ = companions.After(TimeSpan.FromSeconds(60), () =>
        {
            lock (turn)
            {
                if (challenges.GetValueOrDefault(player.ID) is { IsAccepted: false })
                {
                    End(player, path);
                }
            }
        });
    }

    private bool isOpen(Companion companion, Account player, string path) =>
        challenges.GetValueOrDefault(player.ID) is { } open && open.Companion == companion && open.Path == path;

    private sealed record Open(Companion Companion, string Path)
    {
        /// <summary>Whether the player was asked, has said yes, and chooses a deck.</summary>
        public bool IsAccepted { get; set; }
    }
}
