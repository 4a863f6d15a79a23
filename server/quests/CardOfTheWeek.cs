using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.economy.ledger;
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
        var progress = ProgressOf(server, account);

        if (!played.HasWon || progress.Earned >= WinsNeeded || !Occasions.CountForQuests(played.Game.For.Feature))
        {
            return;
        }

        var week = weekOf(server, account);
        SetWins(account, week, progress.Earned + 1);
        progress = ProgressOf(server, account);

        if (progress.Earned == WinsNeeded)
        {
            // The screen to which this leads shows the card, so it is among no other rewards.
            told.WeeklyCardProgress = progress;
            server.Ledger.Enter(
                account, $"card of week {week}", "The card of the week", [new Copies(progress.ArchetypeID, 1, IsTradable: true)]);
        }
        else
        {
            server.Registry.Of(account)?.SendOnceStored(progress);
        }
    }

    public static WeeklyCardProgress ProgressOf(LocalServer server, Account account)
    {
        var week = weekOf(server, account);
        Card[] cards = [.. server.Cards.Set.Cards.Where(static card => card.Rarity == Rarity.Rare)];
        var earned = account.Note<Wins>(note) is { } wins && wins.Week == week ? wins.Count : 0;

        // Neighbours in the set are much alike.
        return new WeeklyCardProgress(
            Active: true,
            server.Calendar.EndOf(week, account).ToUnixTimeMilliseconds(),
            earned,
            WinsNeeded,
            earned < WinsNeeded,
            "quest.week",
            "quest.week.words",
            cards[(week * 17) % cards.Length].ID);
    }

    /// <summary>The week whose card a player can win. Whoever begins on its last day plays for the next one's at once: five wins take longer.</summary>
    /// <param name="day">Of the game.</param>
    /// <param name="first">The player's first one.</param>
    public static int WeekOf(int day, int first) => Calendar.WeekOf(day == first ? day + 1 : day);

    public static void SetWins(Account account, int week, int wins) => account.SetNote(note, new Wins(week, wins));

    private static int weekOf(LocalServer server, Account account) => WeekOf(server.Calendar.DayOf(account), Calendar.DayOf(Calendar.FirstDayOf(account)));

    private sealed record Wins(int Week, int Count);
}

/// <param name="ExpiresAt">In milliseconds since 1970.</param>
/// <param name="Earned">Wins.</param>
internal sealed record WeeklyCardProgress(
    bool Active, long ExpiresAt, int Earned, long MaxEarn, bool Earnable, string Name, string Description, Guid ArchetypeID);
