using vantrel.ui.lists;
using vrk.core.data;
using vrk.core.ui.lists;

namespace vantrel.scenes;

/// <summary>Lists that change at the push of a button.</summary>
public sealed class ListsDemo : Component
{
    private readonly List<DataComposition> players = [];
    private readonly SelectedData selection = new();

    /// <summary>Gets the selection, which the rows below it share.</summary>
    [Authored]
    private SubscriptionProvider lobby = null!;

    [Authored]
    private ItemList rows = null!;

    [Authored]
    private PageableListArea pages = null!;

    [Authored]
    private ItemList pips = null!;

    private int joined;

    /// <summary>Lets somebody in behind all others.</summary>
    public void Join()
    {
        players.Add(LobbyDemo.MakePlayer(joined++));
        rows.SetData(players);
    }

    /// <summary>Shows the selected player out.</summary>
    public void Leave()
    {
        players.Remove(selection.Selected!);
        rows.SetData(players);
    }

    /// <summary>Has the first player stand last.</summary>
    public void Rotate()
    {
        if (players.Count > 0)
        {
            players.Add(players[0]);
            players.RemoveAt(0);
            rows.SetData(players);
        }
    }

    /// <summary>Shows so many pips more, or less.</summary>
    public void Count(int more) => pips.SetData(Enumerable.Repeat("pip", Math.Clamp(pips.Data.Count + more, 0, 12)));

    protected override void OnCreated()
    {
        lobby.Data = new DataComposition(selection);
        pages.Model = new VersionedList<DataComposition>(Enumerable.Range(0, 20).Select(LobbyDemo.MakePlayer));

        for (var i = 0; i < 6; i++)
        {
            Join();
        }

        Count(4);
    }
}
