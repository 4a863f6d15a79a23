using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.conversations;
using vantrel.server.conversations.decks;
using vantrel.server.decks;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.economy.packs;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;
using vantrel.server.rewards;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.quests;

/// <summary>Gives players their quests, and counts what they do for them.</summary>
internal sealed class Quests(LocalServer server)
{
    public const int Most = 3;

    /// <summary>How many days lie between two quests that bring a deck.</summary>
    public const int DaysBetweenDecks = 7;

    /// <summary>A deck is no prize if the cards that a player lacks of it are worth less gold: other quests bring twice as much.</summary>
    private const int leastWorth = 250;

    private const string note = "quests";

    private Goals goals => server.Content.Get<Goals>();

    public static QuestLog LogOf(Account account) => account.Note<QuestLog>(note) ?? new QuestLog();

    public static void Keep(Account account, QuestLog log) => account.SetNote(note, log);

    /// <summary>Has a new account begin with these, and get no others today.</summary>
    /// <param name="quests">By their names, with how far they are.</param>
    public static void Begin(Account account, params ReadOnlySpan<(string Name, int Done)> quests)
    {
        var day = Calendar.DayOf(Calendar.FirstDayOf(account));
        var log = new QuestLog { Day = day, DeckDay = day };

        foreach (var (name, done) in quests)
        {
            log.Held[new Goal(name, 0).ID] = done;
        }

        Keep(account, log);
        tell(account, log, session: null);
    }

    /// <summary>When the account gets its next quest, and whether it could have one now.</summary>
    public (bool IsDue, DateTimeOffset Next) NextOf(Account account)
    {
        var (log, day) = (LogOf(account), server.Calendar.DayOf(account));
        return (log.Held.Count < Most && (log.Day ?? -1) < day, server.Calendar.BeginningOf(day + 1, account));
    }

    public bool MayExchange(Account account) => LogOf(account).ExchangeDay != server.Calendar.DayOf(account);

    /// <summary>Gives an account the quests of the days since it last got any.</summary>
    /// <param name="session">Hears of them; none before anybody listens.</param>
    public void Give(Account account, Session? session) => account.Database.Together(() =>
    {
        var (log, day) = (LogOf(account), server.Calendar.DayOf(account));

        // Whatever the content has no more is gone.
        foreach (var lost in log.Held.Keys.Where(id => goals.Find(id) is null).ToArray())
        {
            log.Held.Remove(lost);
        }

        if (log.Day is null)
        {
            foreach (var goal in goals.Quests.Where(static goal => goal.Beginner is not null).OrderBy(static goal => goal.Beginner))
            {
                log.Held[goal.ID] = 0;
            }

            // The first one with a deck comes in a week.
            log.DeckDay = day;
        }

        for (var due = Math.Min(Most - log.Held.Count, day - (log.Day ?? day)); due > 0; due--)
        {
            tryAdd(account, log, day, session);
        }

        log.Day = day;
        Keep(account, log);
        tell(account, log, session, NextDeckOf(account, log));
    });

    /// <summary>Which deck a quest brings next, and when the last one came: players see what they can look forward to.</summary>
    public GameAttribute[] NextDeckOf(Account account, QuestLog log) => decksFor(log, Ownership.Of(account, server.Cards)).FirstOrDefault() is { } deck
        ?
        [
            new(GoalAttributes.DeckQuestGrant, server.Calendar.BeginningOf(log.DeckDay, account).ToUnixTimeMilliseconds()),
            new(GoalAttributes.NextDeckQuest, deck.ID),
        ]
        : [GameAttribute.Lost(GoalAttributes.NextDeckQuest)];

    /// <summary>Gives another quest for one.</summary>
    /// <returns>Why not, as a key that clients know; none if it is done.</returns>
    public string? Exchange(Session session, Account account, Guid quest) => account.Database.Together(() =>
    {
        var (log, day) = (LogOf(account), server.Calendar.DayOf(account));

        if (!log.Held.ContainsKey(quest) || goals.Find(quest) is { Beginner: not null })
        {
            return "quest.exchange.gone";
        }

        if (log.ExchangeDay == day)
        {
            return "quest.exchange.tomorrow";
        }

        // It is still there, so it doesn't come back. Nobody gives a deck away for something else.
        if (goals.Find(quest) is { Deck: not null }
            ? !tryAddDeck(log, log.Held[quest], Ownership.Of(account, server.Cards), session)
            : !tryAdd(account, log, day, session))
        {
            return "quest.exchange.gone";
        }

        log.Leave(quest);
        log.ExchangeDay = day;
        Keep(account, log);
        tell(account, log, session, NextDeckOf(account, log));
        return null;
    });

    /// <summary>
    /// The player has got cards. A quest whose deck is no prize for them any more goes on for the next one. Where there is none it still brings what they lack,
    /// and something else takes its place only once that is nothing.
    /// </summary>
    public void NoteNewCards(Account account) => account.Database.Together(() =>
    {
        var (log, session, owned) = (LogOf(account), server.Registry.Of(account), Ownership.Of(account, server.Cards));
        var hasChanged = false;

        foreach (var (quest, done) in log.Held.ToArray())
        {
            if (goals.Find(quest)?.Deck is not { } deck || worthOf(deck, owned) is not (< leastWorth and var worth))
            {
                continue;
            }

            if (!tryAddDeck(log, done, owned, session))
            {
                if (worth > 0)
                {
                    continue;
                }

                tryAdd(account, log, server.Calendar.DayOf(account), session);
            }

            log.Leave(quest);
            hasChanged = true;
        }

        if (hasChanged || account.Read<Guid?>(GoalAttributes.NextDeckQuest) != decksFor(log, owned).FirstOrDefault()?.ID)
        {
            Keep(account, log);
            tell(account, log, session, NextDeckOf(account, log));
        }
    });

    /// <summary>Counts a match. What is done is rewarded with the match.</summary>
    public void Count(Played played, VantrelGameCompleted told)
    {
        var (account, log, deeds) = (played.Account, LogOf(played.Account), played.Deeds);

        foreach (var (id, before) in log.Held.ToArray())
        {
            if (goals.Find(id) is not { } goal || goal.Count(deeds) is not (> 0 and var done))
            {
                continue;
            }

            var now = Math.Min(before + done, goal.Needed);
            log.Held[id] = now;
            server.Registry.Of(account)?.SendOnceStored(new AchievementProgress(goal.AsAchievement, now, goal.Needed));

            if (now < goal.Needed)
            {
                told.AchievementDeltas.Add(new AchievementDelta(id, "DailyQuestProgressed", now, goal.Needed, []));
                continue;
            }

            Reward[] rewards = [goal.Deck is { } deck ? rewardOf(deck, account) : goal.Prize];

            if (goal.Deck is { } won)
            {
                var received = PlayerDecks.Receive(account, server.Cards, won);
                played.Afterwards.Add(() => server.Registry.Of(account)?.SendOnceStored(DeckSaved.Of(received, account, server.Cards)));
            }

            told.AchievementDeltas.Add(new AchievementDelta(id, "DailyQuestCompleted", now, goal.Needed, rewards));
            told.OffersBefore.Add(new AchievementCompleted(goal.AsAchievement, rewards));
            log.Leave(id);
        }

        Keep(account, log);
        played.Change(attributeOf(log));
    }

    private static void tell(Account account, QuestLog log, Session? session, params GameAttribute[] more)
    {
        GameAttribute[] changes = [attributeOf(log), .. more];
        account.Write(changes);
        session?.SendOnceStored(new AccountPropertiesUpdated(account.ID, changes));
    }

    private static GameAttribute attributeOf(QuestLog log) => new(GoalAttributes.CurrentDailyQuests, log.Held.Keys.ToArray());

    /// <summary>The quests whose decks are a prize for the player, the next one first.</summary>
    private IEnumerable<Goal> decksFor(QuestLog log, IReadOnlyDictionary<Guid, OwnedCopies> owned) =>
        goals.Quests.Where(goal => goal.Deck is { } deck && !log.Held.ContainsKey(goal.ID) && worthOf(deck, owned) >= leastWorth);

    /// <summary>What a deck brings the player, in gold. Nobody gets one twice.</summary>
    private int worthOf(ThemeDeck deck, IReadOnlyDictionary<Guid, OwnedCopies> owned) =>
        owned.ContainsKey(deck.ProductID) ? 0 : server.Content.Get<Economy>().GoldFor(Needs.Of(owned).LackingFor(deck));

    /// <summary>The deck with those of its cards that the player lacks.</summary>
    private ArchetypeReward rewardOf(ThemeDeck deck, Account account) => new(deck.ProductID)
    {
        Alongside = [.. Needs.Of(account, server.Cards).LackingFor(deck).Select(static pile => new Copies(pile.Card.ID, pile.Count, IsTradable: false))],
    };

    /// <summary>Whether the player owns as many of the cards that a quest asks for as have to be played. Of basic ones everybody has any number.</summary>
    private bool hasCardsFor(Goal goal, Needs needs) => goal.Cards is null
        || server.Cards.Set.Cards.Where(goal.Cards).Sum(card => card.Rarity == Rarity.Basic ? goal.Needed : needs.CopiesOf(card)) >= goal.Needed;

    /// <summary>Whether players can get to where it has to be done.</summary>
    private bool isOpen(Goal goal) => goal.Place is not { } place || !server.Features.IsClosed($"{place}");

    /// <summary>A quest for a deck goes on for the next one, with all that was done.</summary>
    /// <returns>Whether there is another one that is a prize for the player.</returns>
    private bool tryAddDeck(QuestLog log, int done, IReadOnlyDictionary<Guid, OwnedCopies> owned, Session? session)
    {
        if (decksFor(log, owned).FirstOrDefault() is not { } next)
        {
            return false;
        }

        log.Held[next.ID] = done;
        session?.SendOnceStored(new AchievementProgress(next.AsAchievement, done, next.Needed));
        return true;
    }

    /// <returns>Whether the content has another one for the player.</returns>
    private bool tryAdd(Account account, QuestLog log, int day, Session? session)
    {
        var owned = Ownership.Of(account, server.Cards);
        var needs = Needs.Of(owned);
        var isForDeck = day - log.DeckDay >= DaysBetweenDecks;
        Goal[] all = isForDeck
            ? [.. decksFor(log, owned).Take(1)]
            : [.. goals.Quests.Where(goal =>
                goal is { Beginner: null, Deck: null } && !log.Held.ContainsKey(goal.ID) && isOpen(goal) && hasCardsFor(goal, needs))];

        if (all.Length == 0 && isForDeck)
        {
            // They have all decks.
            log.DeckDay = day;
            return tryAdd(account, log, day, session);
        }

        if (all.Length == 0)
        {
            return false;
        }

        // None comes again before most others were there.
        var recent = log.Past.TakeLast(all.Length / 2).ToHashSet();
        var fresh = all.Where(goal => !recent.Contains(goal.ID)).ToArray();
        var chosen = server.Chance.GetItems(fresh.Length > 0 ? fresh : all, 1)[0];
        log.Held[chosen.ID] = 0;

        if (isForDeck)
        {
            log.DeckDay = day;
        }

        // The client remembers how it was done the last time.
        session?.SendOnceStored(new AchievementProgress(chosen.AsAchievement, 0, chosen.Needed));
        return true;
    }
}
