using vantrel.server.accounts;

namespace vantrel.server.matches.computer;

/// <summary>
/// How well the computer plays against whom. Somebody new hasn't seen the cards yet, so at first it overlooks much, unless they are
/// winning easily; with each match that they win it gets better.
/// </summary>
internal static class Lessons
{
    private const string won = "MatchesWonAgainstComputer";

    /// <summary>How many matches players are taken to have won who know card games.</summary>
    private const int known = 2;

    /// <summary>
    /// How much of a hundred things it overlooks, by the matches that the player has won. Later it overlooks nothing, and thinks.
    /// "./serve --trials" tells how many matches somebody new wins then.
    /// </summary>
    private static readonly int[] overlooked = [100, 94, 79, 52];

    public static Computer OpponentOf(Account? player, LocalServerSettings settings, ulong seed) =>
        settings.SparesBeginners && player is not null ? After(player.Note<int>(won), settings.ThinkingTime, seed) : new Computer(settings.ThinkingTime, seed);

    public static Computer After(int matchesWon, TimeSpan thinks, ulong seed) =>
        matchesWon < overlooked.Length ? new Computer(TimeSpan.Zero, seed, overlooked[matchesWon]) { KeepsItClose = true } : new Computer(thinks, seed);

    public static void NoteWin(Account player) => player.SetNote(won, player.Note<int>(won) + 1);

    /// <summary>The player knows card games, so the first lessons would bore them.</summary>
    public static void SkipFirst(Account player) => player.SetNote(won, Math.Max(known, player.Note<int>(won)));
}
