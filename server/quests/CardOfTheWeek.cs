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

        if (!played.HasWon || progress.Earned >= WinsNeeded || !Occasions.CountsForQuests(played))
        {
            return;
        }

        SetWins(account, server.Calendar.WeekOf(account), progress.Earned + 1);
        progress = ProgressOf(server, account);

        if (progress.Earned == WinsNeeded)
        {
            // The screen to which this leads shows the card, so it is among no other rewards.
            told.WeeklyCardProgress = progress;
            server.Ledger.Enter(
                account, $"card of week {server.Calendar.WeekOf(account)}", "The card of the week", [new Copies(progress.ArchetypeID, 1, IsTradable: true)]);
        }
        else
        {
            server.Registry.Of(account)?.SendOnceStored(progress);
        }
    }

    public static WeeklyCardProgress ProgressOf(LocalServer server, Account account)
    {
        var week = server.Calendar.WeekOf(account);
        Card[] cards = [.. server.Cards.Set.Cards.Where(static card => card.Rarity == Rarity.Rare)];
        var earned = account.Note<Wins>(note) is { } wins && wins.Week == week ? wins.Count : 0;

        // Neighbours in the set are much alike.
        return new WeeklyCardProgress(
            Active: true,
            server.Calendar.EndOfWeek(account).ToUnixTimeMilliseconds(),
            earned,
            WinsNeeded,
            earned < WinsNeeded,
            "quest.week",
            "quest.week.words",
            cards[(week * 17) % cards.Length].ID);
    }

    public static void SetWins(Account account, int week, int wins) => account.SetNote(note, new Wins(week, wins));

    private sealed record Wins(int Week, int Count);
}

/// <param name="ExpiresAt">In milliseconds since 1970.</param>
/// <param name="Earned">Wins.</param>
internal sealed record WeeklyCardProgress(
    bool Active, long ExpiresAt, int Earned, long MaxEarn, bool Earnable, string Name, string Description, Guid ArchetypeID);
