using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.conversations.friends;
using vantrel.server.conversations.matches;
using vantrel.server.matches.live;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.matches.telling;
using vantrel.server.texts;

namespace vantrel.server.friends;

/// <summary>The friends whom the computer plays: how they are, what they answer, and when they want to play.</summary>
internal sealed class Companions(LocalServer server)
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

    /// <summary>Where each is in what they have to say to a player, so that nobody hears the same twice in a row.</summary>
    private readonly Dictionary<(Guid Companion, Guid Player), int> said = [];

    /// <summary>What a player has heard from each when they did something. The next time they say something else.</summary>
    private readonly HashSet<(Guid Companion, Guid Player, string Deed)> explained = [];

    /// <summary>Who has asked a player for a match, and whom a player waits for.</summary>
    private readonly Dictionary<Guid, (Companion Companion, string Path, Entrant? Challenger)> challenges = [];

    private IReadOnlyList<Companion> all => server.Content.Get<CompanionSet>().All;

    /// <summary>Makes them known to the server, before anybody signs in.</summary>
    public void Begin()
    {
        foreach (var companion in all)
        {
            server.Accounts.KeepCompanion(companion.ID, companion.Name);
            moods[companion.ID] = companion.Habits.MaxBy(static habit => habit.Share).Presence ?? "Online";
        }

        _ = live();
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
                server.Friends.Befriend(account, accountOf(companion));
            }
        });
    }

    /// <summary>The player is there. Some have waited for that.</summary>
    public void Greet(Account player)
    {
        if (!player.Note<bool>(AreLively))
        {
            return;
        }

        Come(player);

        // Unless the player has parted with all who would.
        if (all.FirstOrDefault(one => server.Friends.Are(player, accountOf(one)) && one.Hears.Any(static words => words.Deed == "challenges")) is not { } companion)
        {
            return;
        }

        _ = after(TimeSpan.FromSeconds(2), () => answer(companion, player, companion.Hears.First(static words => words.Deed == "shares").Words[0], purpose: null));
        _ = after(TimeSpan.FromSeconds(10), () => Challenge(companion, player));
    }

    /// <summary>Whoever comes later asks the player to be friends, once.</summary>
    public void Come(Account account)
    {
        foreach (var companion in all.Where(static one => one.ComesLater))
        {
            var note = $"was asked by {companion.Key}";

            if (!account.Note<bool>(note) && server.Friends.Between(account, accountOf(companion)) == Tie.None)
            {
                account.SetNote(note, true);
                server.Friends.Set(account, accountOf(companion), Tie.IsInvited);
                server.Notices.Send(account, new FriendInvitation(new ChatUserInfo(companion.ID, companion.Name)));
            }
        }
    }

    /// <summary>A player has said something, and gets an answer after a while.</summary>
    public void Hear(Companion companion, Account player, string message, string? purpose) => _ = after(thinkingTime(), () => answer(companion, player, message, purpose));

    /// <summary>A player wants to play. They do too, unless they are away or play.</summary>
    public string? Accept(Companion companion, Entrant challenger)
    {
        if (PresenceOf(companion.ID) != "Online")
        {
            return "RequestMatchWithSpecificClientError.OpponentAlreadyInGame";
        }

        var path = $"{Guid.NewGuid()}";

        lock (turn)
        {
            challenges[challenger.Account.ID] = (companion, path, challenger);
        }

        challenger.Session.Send(new MatchRequestSent(path, companion.ID));
        _ = after(thinkingTime(), () =>
        {
            if (TakeChallenge(challenger.Account, companion, path) && Begin(companion, challenger) is not null)
            {
                challenger.Session.Send(new MatchRequestRejected(path, "Unavailable"));
            }
        });
        return null;
    }

    /// <returns>Why there is no match; none if it begins.</returns>
    public string? Begin(Companion companion, Entrant player)
    {
        var cards = server.Cards.Set;
        var setup = new MatchSetup((ulong)Random.Shared.NextInt64(), player.Setup, PlayerSetup.Of(companion.Deck, cards));
        return server.Matches.Begin(player, setup, new Purpose("FriendChallenge"), Game.Casual, seen(companion, setup.Other.Deck, setup.Seed));
    }

    /// <summary>Whether the challenge is still open. It no longer is afterwards.</summary>
    public bool TakeChallenge(Account player, Companion companion, string path)
    {
        lock (turn)
        {
            return challenges.TryGetValue(player.ID, out var open) && open.Companion == companion && open.Path == path && challenges.Remove(player.ID);
        }
    }

    /// <summary>Whether one of them has asked the player for a match, or the player one of them.</summary>
    public bool HasChallengeOf(Account player)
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

    /// <summary>Asks a player for a match, if they could play now.</summary>
    public void Challenge(Companion companion, Account player)
    {
        var path = $"{Guid.NewGuid()}";

        if (server.Registry.Of(player) is not { } session || !server.Friends.Are(player, accountOf(companion)) || server.Friends.PresenceOf(player) != "Online"
            || server.Matches.Of(player) is not null || server.Matches.IsWaiting(player) || server.Challenges.Concern(player))
        {
            return;
        }

        lock (turn)
        {
            if (!challenges.TryAdd(player.ID, (companion, path, null)))
            {
                return;
            }
        }

        session.Send(new MatchRequested(path, companion.ID, []));
        _ = after(TimeSpan.FromSeconds(60), () => Cancel(player, path));
    }

    /// <summary>Somebody wants to watch. Whoever is said to play does so from now on.</summary>
    public void PlayIfAsked(Guid account)
    {
        if (Find(account) is { } companion && PresenceOf(account) == "InGame" && server.Matches.Of(accountOf(companion)) is null)
        {
            var cards = server.Cards.Set;
            var setup = server.Matches.AnySetup(PlayerSetup.Of(companion.Deck, cards).Deck);
            server.Matches.Show(seen(companion, setup.One.Deck, setup.Seed), setup);
        }
    }

    /// <summary>Sends their deck to a player, as players send theirs.</summary>
    public void Share(Companion companion, Account player) => say(companion, player, DeckText.Of(companion.Deck), "Deck");

    public void Say(Companion companion, Account player, string text) => say(companion, player, text, null);

    private static TimeSpan thinkingTime() => TimeSpan.FromMilliseconds(Random.Shared.Next(1000, 4000));

    /// <summary>How they look in a match.</summary>
    private Participant seen(Companion companion, IReadOnlyList<Printed> deck, ulong seed) =>
        Participants.Computer(server.Cards.Set, new Participant(companion.ID, companion.Name, ""), deck, seed) with { AccountID = companion.ID, Name = companion.Name, NameID = "", HasBounty = companion.HasBounty };

    private Account accountOf(Companion companion) => server.Accounts.Find(companion.ID)!;

    private void answer(Companion companion, Account player, string message, string? purpose)
    {
        if (!server.Friends.Are(player, accountOf(companion)))
        {
            return;
        }

        var language = server.Registry.Of(player)?.Language;

        if (purpose == "Deck")
        {
            var card = DeckText.FinestOf(message, server.Cards.Set);
            Say(companion, player, card is null
                ? find(language, companion, "says.1")
                : string.Format(System.Globalization.CultureInfo.InvariantCulture, find(language, companion, "deck"), $"[{nameOf(card, language)}]"));
            return;
        }

        var deed = companion.Hears.FirstOrDefault(one => one.Words.Any(word => isSaid(word, message))).Deed;
        Say(companion, player, deed is null || !isFirst(companion, player, deed) ? next(companion, player, language) : find(language, companion, deed));

        if (deed == "shares")
        {
            Share(companion, player);
        }
        else if (deed == "challenges")
        {
            _ = after(TimeSpan.FromSeconds(1.5), () => Challenge(companion, player));
        }
    }

    /// <summary>Whether a word of the message begins like this one. Languages without spaces have no words to look for.</summary>
    private static bool isSaid(string word, string message)
    {
        for (var at = message.IndexOf(word, StringComparison.OrdinalIgnoreCase); at >= 0; at = message.IndexOf(word, at + 1, StringComparison.OrdinalIgnoreCase))
        {
            if (at == 0 || !char.IsLetter(message[at - 1]) || char.GetUnicodeCategory(word[0]) == System.Globalization.UnicodeCategory.OtherLetter)
            {
                return true;
            }
        }

        return false;
    }

    private bool isFirst(Companion companion, Account player, string deed)
    {
        lock (turn)
        {
            return explained.Add((companion.ID, player.ID, deed));
        }
    }

    private string next(Companion companion, Account player, string? language)
    {
        var texts = server.Content.Get<Texts>().In(Texts.English)["friends"];
        var count = texts.Keys.Count(key => key.StartsWith($"{companion.Key}.says.", StringComparison.Ordinal));

        lock (turn)
        {
            var number = said[(companion.ID, player.ID)] = said.TryGetValue((companion.ID, player.ID), out var last) ? (last % count) + 1 : Random.Shared.Next(count) + 1;
            return find(language, companion, FormattableString.Invariant($"says.{number}"));
        }
    }

    private string find(string? language, Companion companion, string key) => server.Content.Get<Texts>().Find(language, "friends", $"{companion.Key}.{key}");

    private string nameOf(Card card, string? language) =>
        server.Content.Get<Texts>().In(language ?? Texts.English).GetValueOrDefault(Texts.Cards)?.GetValueOrDefault(TextKeys.NameOf(card.Number)) ?? card.Name;

    private void say(Companion companion, Account player, string text, string? purpose) => server.Registry.Of(player)?.Send(
        new NotifyPrivateChat(new ChatUserInfo(companion.ID, companion.Name), ChatUserInfo.Of(player), text, purpose, TargetWasOnline: true));

    private async Task after(TimeSpan time, Action deed)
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
            await after(moodTime, () =>
            {
                foreach (var companion in all.Where(static one => one.Habits.Count > 1))
                {
                    var lot = Random.Shared.Next(companion.Habits.Sum(static habit => habit.Share));
                    var mood = companion.Habits.First(habit => (lot -= habit.Share) < 0).Presence;
                    bool isNews;

                    lock (turn)
                    {
                        isNews = moods[companion.ID] != mood;
                        moods[companion.ID] = mood;
                    }

                    if (isNews)
                    {
                        server.Friends.TellFriends(accountOf(companion));
                    }
                }
            });
        }
    }
}
