using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.economy.ledger;
using vantrel.server.economy.packs;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;

namespace vantrel.server.quests;

/// <summary>A rare card for five wins, another one each week.</summary>
internal sealed class CardOfTheWeek : Aftermath
{
    public const int WinsNeeded = 5;

    private const string note = "cardOfTheWeek";

    public override void Follow(Played played, VantrelGameCompleted told)
    {
        var (server, account) = (played.Server, played.Account);
        var wins = winsOf(server, account);

        if (!played.HasWon || wins.Count >= WinsNeeded || !Occasions.CountForQuests(played.Game.For.Feature))
        {
            return;
        }

        wins = wins with { Count = wins.Count + 1 };

        if (wins.Count < WinsNeeded)
        {
            account.SetNote(note, wins);
            server.Registry.Of(account)?.SendOnceStored(ProgressOf(server, account));
            return;
        }

        var card = Needs.Of(account, server.Cards).PrintingOf(wins.Card!.Value, server.Cards.Set);
        account.SetNote(note, wins with { Card = card });
        server.Ledger.Enter(account, $"card of week {wins.Week}", "The card of the week", [new Copies(card, 1, IsTradable: true)]);

        // The screen to which this leads shows the card, so it is among no other rewards.
        told.WeeklyCardProgress = ProgressOf(server, account);
    }

    public static WeeklyCardProgress ProgressOf(LocalServer server, Account account)
    {
        var wins = winsOf(server, account);
        return new WeeklyCardProgress(
            Active: true,
            server.Calendar.EndOf(wins.Week, account).ToUnixTimeMilliseconds(),
            wins.Count,
            WinsNeeded,
            wins.Count < WinsNeeded,
            "quest.week",
            "quest.week.words",
            wins.Card!.Value);
    }

    /// <summary>The week whose card a player can win. Whoever begins on its last day plays for the next one's at once: five wins take longer.</summary>
    /// <param name="day">Of the game.</param>
    /// <param name="first">The player's first one.</param>
    public static int WeekOf(int day, int first) => Calendar.WeekOf(day == first ? day + 1 : day);

    public static void SetWins(Account account, int week, int wins) => account.SetNote(note, new Wins(week, wins));

    /// <summary>Together, or a win that comes in between would be forgotten.</summary>
    private static Wins winsOf(LocalServer server, Account account) => account.Database.Together(() =>
    {
        var week = WeekOf(server.Calendar.DayOf(account), Calendar.DayOf(Calendar.FirstDayOf(account)));
        var wins = account.Note<Wins>(note) is { } noted && noted.Week == week ? noted : new Wins(week, 0);

        if (server.Cards.Archetypes.All(one => one.ID != wins.Card))
        {
            wins = wins with { Card = choose(week, Needs.Of(account, server.Cards), server.Cards.Set) };
            account.SetNote(note, wins);
        }

        return wins;
    });

    /// <summary>The same for everybody, but for those who have enough of it: they play for the next one that brings them something.</summary>
    private static Guid choose(int week, Needs needs, CardSet set)
    {
        Card[] cards = [.. set.Cards.Where(static card => card.Rarity == Rarity.Rare)];
        var useful = needs.Among(cards);

        // Neighbours in the set are much alike.
        var first = week * 17 % cards.Length;
        return needs.PrintingOf(cards[first..].Concat(cards[..first]).First(useful.Contains));
    }

    /// <param name="Week">In which they were won.</param>
    /// <param name="Count">How many there are.</param>
    /// <param name="Card">What they are for, in its printing. It stays the same for the week; null until somebody has asked for it.</param>
    private sealed record Wins(int Week, int Count, Guid? Card = null);
}

/// <param name="ExpiresAt">In milliseconds since 1970.</param>
/// <param name="Earned">Wins.</param>
internal sealed record WeeklyCardProgress(
    bool Active, long ExpiresAt, int Earned, long MaxEarn, bool Earnable, string Name, string Description, Guid ArchetypeID);
