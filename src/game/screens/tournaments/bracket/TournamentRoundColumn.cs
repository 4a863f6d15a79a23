using vantrel.data;
using vantrel.tournaments.data;
using vrk.core.binding.instantiation;
using vrk.core.data;

namespace vantrel.tournaments.bracket;

/// <summary>A part of a live round. What it is made of stays, and shows others when they change.</summary>
public abstract class TournamentRoundColumn : Component
{
    /// <summary>Null if nothing stands above it.</summary>
    [Authored]
    private SubscriptionProvider? columnHeader;

    [Authored]
    private BracketSlot playerPrefab = null!;

    [Authored]
    private Transform players = null!;

    private readonly List<BracketSlot> playerItems = [];

    /// <summary>Whoever isn't known yet.</summary>
    private readonly DataComposition nobody =
        new(new TournamentMatchPlayerData(accountID: null, ""), new BasicName(""), new BasicImage(""), new MatchWinLossData(won: null, isByeMatch: false));

    /// <summary>With its header.</summary>
    public new void SetActive(bool isShown)
    {
        Object.SetActive(isShown);

        if (columnHeader.Exists())
        {
            columnHeader.SetActive(isShown);
        }
    }

    public void SetHeaderData(DataComposition data)
    {
        if (columnHeader.Exists())
        {
            columnHeader.Data = data;
        }
    }

    /// <summary>Points at the player, if they are here.</summary>
    public void StingPlayer()
    {
        var signs = new List<TournamentBracketPositionIndicator>();
        Object.GetComponentsInChildren(signs);
        signs.ForEach(static sign => sign.StingIndicator());
    }

    /// <summary>Makes as many things of a kind as are needed, one below the other, unless there are as many.</summary>
    protected static void make<T>(List<T> made, T prefab, Transform parent, int count)
        where T : Component
    {
        if (made.Count == count)
        {
            return;
        }

        made.ForEach(static one => one.Object.Destroy());
        made.Clear();

        for (var i = 0; i < count; i++)
        {
            var item = InstantiateUtil.Instantiate(prefab, parent, zeroTransform: true);
            var place = (RectTransform)item.Transform;
            (place.AnchorMin, place.AnchorMax) = (new Vector2(0, 1 - ((float)(i + 1) / count)), new Vector2(1, 1 - ((float)i / count)));
            (place.OffsetMin, place.OffsetMax) = (default, default);
            item.Object.SetActive(true);
            made.Add(item);
        }
    }

    /// <summary>Shows who plays, two for each match. Places without a match are empty.</summary>
    protected void showPlayers(List<TournamentMatchData>? matches, int playerSlots)
    {
        make(playerItems, playerPrefab, players, playerSlots);

        for (var i = 0; i < playerItems.Count; i++)
        {
            playerItems[i].Place(i, playerSlots);
            playerItems[i].Provider.Data = matches?.ElementAtOrDefault(i / 2)?.Players.ElementAtOrDefault(i % 2) ?? nobody;
        }
    }
}
