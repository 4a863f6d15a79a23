using vantrel.ui.lists;
using vrk.core.data;
using vrk.core.ui.lists;

namespace vantrel.scenes;

/// <summary>Lists that change at the push of a button.</summary>
public sealed class ListsDemo : Component
{
    private readonly VersionedList<DataComposition> players = [];
    private readonly SelectedData selection = new();

    /// <summary>Gets the selection, which the rows below it share.</summary>
    [Authored]
    private SubscriptionProvider lobby = null!;

    [Authored]
    private ScrollGrid rows = null!;

    [Authored]
    private PageableListArea pages = null!;

    [Authored]
    private ItemList pips = null!;

    private int joined;

    /// <summary>Lets somebody in before all others.</summary>
    public void Join() => players.Insert(0, LobbyDemo.MakePlayer(joined++));

    /// <summary>Shows the selected player out.</summary>
    public void Leave() => players.Remove(selection.Selected!);

    /// <summary>Shows everybody out, or lets a thousand in.</summary>
    public void Change()
    {
        if (players.Count > 0)
        {
            players.Clear();
            return;
        }

        for (var i = 0; i < 1000; i++)
        {
            Join();
        }
    }

    /// <summary>Has the first player stand last.</summary>
    public void Rotate()
    {
        if (players.Count > 0)
        {
            players.Add(players[0]);
            players.RemoveAt(0);
        }
    }

    /// <summary>Shows so many pips more, or less.</summary>
    public void Count(int more) => pips.SetData(Enumerable.Repeat("pip", Math.Clamp(pips.Data.Count + more, 0, 12)));

    protected override void OnCreated()
    {
        lobby.Data = new DataComposition(selection);
        pages.Model = new VersionedList<DataComposition>(Enumerable.Range(0, 20).Select(LobbyDemo.MakePlayer));

        rows.Model = players;
        Change();
        Count(4);
    }
}
