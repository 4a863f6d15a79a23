using vantrel.tournaments.data;

namespace vantrel.tournaments.bracket;

/// <summary>A part of a live round in which everybody plays to the end: a row for each match.</summary>
public sealed class TournamentSwissViewColumn : TournamentRoundColumn
{
    private readonly List<BracketSlot> player1Items = [];
    private readonly List<BracketSlot> player2Items = [];

    [Authored]
    private BracketSlot playerPrefab = null!;

    [Authored]
    private Transform player1 = null!;

    [Authored]
    private Transform player2 = null!;

    /// <param name="rows">How many there is room for.</param>
    public void SetMatchData(List<TournamentMatchData>? matches, int rows)
    {
        fill(player1Items, player1, 0);
        fill(player2Items, player2, 1);

        void fill(List<BracketSlot> items, Transform side, int player)
        {
            make(items, playerPrefab, side, rows);

            for (var i = 0; i < rows; i++)
            {
                items[i].Place(0, 1);
                show(items[i], matches?.ElementAtOrDefault(i), player);
            }
        }
    }
}
