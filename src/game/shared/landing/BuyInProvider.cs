using vantrel.cards;
using vantrel.data;
using vantrel.preferences;
using vantrel.runs;
using vantrel.store.products;

namespace vantrel.landing;

/// <summary>
/// Knows which way to play the player wants on the home screen. It begins with the kind of match that they chose last.
/// </summary>
public sealed class BuyInProvider : Component
{
    private readonly BuyInData match = new();

    /// <summary>Holds the way to play that is no match at once, for those who lead there.</summary>
    [Authored]
    private SubscriptionProvider? asked;

    /// <summary>The way to play that was asked for last.</summary>
    public BuyInData.Mode? GetMode() =>
        asked.Exists() && asked.Data?.GetOne<BuyInData>().BuyInMode is { } mode and not BuyInData.Mode.None ? mode : match.BuyInMode;

    /// <summary>Matches against others are chosen on the screen itself, which goes on showing them whatever else is asked for.</summary>
    public void SetMode(BuyInData.Mode mode)
    {
        if (mode is BuyInData.Mode.Ranked or BuyInData.Mode.Casual)
        {
            match.BuyInMode = mode;
            mode = BuyInData.Mode.None;
        }

        if (asked.Exists() && Enum.IsDefined(mode))
        {
            asked.Data = GetDataComposition(mode);
        }
    }

    /// <summary>All that there is to say about a way to play before it begins.</summary>
    public static DataComposition GetDataComposition(BuyInData.Mode mode)
    {
        var gameMode = BuyInData.TranslateToGameMode(mode);
        var data = new DataComposition(
            new BuyInData { BuyInMode = mode }, new EnterEventsData(), new GameModeData(gameMode),
            new BasicName(L.LT($"gameMode.select.{gameMode.ToString().ToLowerInvariant()}.title")));

        if (mode != BuyInData.Mode.Event)
        {
            data.Add(new EventRank(gameMode));
        }

        if (gameMode != GameModes.None && EventPriceUtil.GetProduct(gameMode) is { } product)
        {
            data.Add(product.Clone());
        }

        return data;
    }

    protected override void OnStarted()
    {
        // That sets the way to play, too. What the player likes best may be closed for now.
        match.Queue = (BuyInData.PVPQueue)Prefs.Instance.ChosenPVPQueue.Get().Get();
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(match);
    }
}
