using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.conversations.friends;
using vantrel.server.matches.live;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.matches.telling;

namespace vantrel.server.friends;

/// <summary>The friends whom the computer plays: whom they know, and how they are.</summary>
internal sealed class Companions
{
    /// <summary>The note of whoever has played before, and so knows them all.</summary>
    public const string KnowsAll = "knowsAllCompanions";

    /// <summary>The note of whoever hears of them soon after each sign-in.</summary>
    public const string AreLively = "hasLivelyCompanions";

    /// <summary>The note of whoever knows those whom everybody knows.</summary>
    private const string hasMet = "hasMetCompanions";

    private static readonly TimeSpan moodTime = TimeSpan.FromMinutes(6);

    private readonly Lock turn = new();
    private readonly Dictionary<Guid, string> moods = [];
    private readonly LocalServer server;

    public Companions(LocalServer server)
    {
        this.server = server;
        (Talk, Challenges) = (new CompanionTalk(server, this), new CompanionChallenges(server, this));
    }

    /// <summary>What they say.</summary>
    public CompanionTalk Talk { get; }

    /// <summary>When they want to play.</summary>
    public CompanionChallenges Challenges { get; }

    private IReadOnlyList<Companion> all => server.Content.Get<CompanionSet>().All;

    /// <summary>Makes them known to the server, before anybody signs in.</summary>
    public void Begin()
    {
        Know();
        _ = live();
    }

    /// <summary>Makes those known to the server who have just come into the content.</summary>
    public void Know()
    {
        foreach (var companion in all.Where(one => PresenceOf(one.ID) is null))
        {
            server.Accounts.KeepCompanion(companion.ID, companion.Name);

            lock (turn)
            {
                moods[companion.ID] = companion.Habits.MaxBy(static habit => habit.Share).Presence ?? "Online";
            }
        }
    }

    /// <summary>None for people.</summary>
    public Companion? Find(Guid account) => all.FirstOrDefault(one => one.ID == account);

    public string? PresenceOf(Guid account)
    {
        lock (turn)
        {
            return moods.GetValueOrDefault(account);
        }
    }

    /// <summary>A player comes for the first time, and isn't alone. Whom they remove stays away.</summary>
    public void Meet(Account account)
    {
        if (account.Note<bool>(hasMet))
        {
            return;
        }

        account.Database.Together(() =>
        {
            account.SetNote(hasMet, true);

            foreach (var companion in all.Where(one => !one.ComesLater || account.Note<bool>(KnowsAll)))
            {
                server.Friends.Befriend(account, AccountOf(companion));
            }
        });
    }

    /// <summary>The player is there. Some have waited for that.</summary>
    public void Greet(Account player)
    {
        if (player.Note<bool>(AreLively))
        {
            Come(player);
            Visit(player, TimeSpan.FromSeconds(2));
        }
    }

    /// <summary>One of them shares a deck with the player, and asks for a match a little later.</summary>
    /// <param name="pause">Before they write.</param>
    public void Visit(Account player, TimeSpan pause)
    {
        // Unless the player has parted with all who would.
        if (all.FirstOrDefault(one => server.Friends.Are(player, AccountOf(one))
            && one.Hears.Any(static words => words.Deed == "challenges")) is not { } companion)
        {
            return;
        }

        _ = After(
            pause,
            () => Talk.Answer(companion, player, companion.Hears.First(static words => words.Deed == "shares").Words[0], purpose: null));
        _ = After(pause * 5, () => Challenges.Ask(companion, player));
    }

    /// <summary>Whoever comes later asks the player to be friends, once.</summary>
    public void Come(Account account)
    {
        foreach (var companion in all.Where(static one => one.ComesLater))
        {
            var note = $"was asked by {companion.Key}";

            if (!account.Note<bool>(note) && server.Friends.Between(account, AccountOf(companion)) == Tie.None)
            {
                account.Database.Together(() =>
                {
                    account.SetNote(note, true);
                    server.Friends.Set(account, AccountOf(companion), Tie.IsInvited);
                    server.Notices.Send(account, new FriendInvitation(new ChatUserInfo(companion.ID, companion.Name)));
                });
            }
        }
    }

    /// <summary>Somebody wants to watch. Whoever is said to play does so from now on.</summary>
    public void PlayIfAsked(Guid account)
    {
        if (Find(account) is { } companion && PresenceOf(account) == "InGame" && server.Matches.Of(AccountOf(companion)) is null)
        {
            var cards = server.Cards.Set;
            var setup = server.Matches.AnySetup(PlayerSetup.Of(companion.Deck, cards).Deck);
            server.Matches.Show(Seen(companion, setup.One.Deck), setup);
        }
    }

    /// <summary>How they look in a match: as ever, unless that is how their opponent looks.</summary>
    /// <param name="opponent">Null if that is nobody in particular.</param>
    public Participant Seen(Companion companion, IReadOnlyList<Printed> deck, Participant? opponent = null) =>
        Participants.Computer(
            server.Cards.Set, opponent ?? new Participant(companion.ID, companion.Name, ""), deck, BitConverter.ToUInt64(companion.ID.ToByteArray())) with
        {
            AccountID = companion.ID,
            Name = companion.Name,
            NameID = "",
            HasBounty = companion.HasBounty,
        };

    public Account AccountOf(Companion companion) => server.Accounts.Find(companion.ID)!;

    /// <summary>Does something after a moment, as people don't answer at once.</summary>
    public Task AfterThinking(Action deed) => After(TimeSpan.FromMilliseconds(Random.Shared.Next(1000, 4000)), deed);

    /// <summary>Does something after a while, unless the server has ended by then.</summary>
    public async Task After(TimeSpan time, Action deed)
    {
        await Task.Delay(time, server.Time, server.Stopping).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

        if (server.Stopping.IsCancellationRequested)
        {
            return;
        }

        try
        {
            deed();
        }
        catch (Exception fault) when (!server.Stopping.IsCancellationRequested)
        {
            server.Journal.Complain("a friend", $"the server failed: {fault}");
        }
        catch (Exception) when (server.Stopping.IsCancellationRequested)
        {
            // Nothing can be stored or sent any more.
        }
    }

    /// <summary>They come back, go away and play, each as they are used to.</summary>
    private async Task live()
    {
        while (!server.Stopping.IsCancellationRequested)
        {
            await After(moodTime, () =>
            {
                foreach (var companion in all.Where(static one => one.Habits.Count > 1))
                {
                    var lot = server.Chance.Next(companion.Habits.Sum(static habit => habit.Share));
                    var mood = companion.Habits.First(habit => (lot -= habit.Share) < 0).Presence;
                    bool isNews;

                    lock (turn)
                    {
                        isNews = moods[companion.ID] != mood;
                        moods[companion.ID] = mood;
                    }

                    if (isNews)
                    {
                        server.Friends.TellFriends(AccountOf(companion));
                    }
                }
            });
        }
    }
}
