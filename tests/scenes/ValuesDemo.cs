using vantrel.data;
using vantrel.ui.values;

namespace vantrel.scenes;

/// <summary>A harbour whose goods, ships and news change at the push of a button.</summary>
public sealed class ValuesDemo : Component
{
    private static readonly (string Name, string Words, string Picture, Color Flag)[] captains =
    [
        ("Maren", "Knows every reef by night.", "unit/primal/1-12/tide-mage", Color.Parse("#3C83C4")),
        ("Corvin", "Sails for whoever pays.", "unit/shadow/1-7/duelist", Color.Parse("#8A58B8")),
        ("Ilka", "", "", Color.Parse("#C8452F")),
    ];

    private readonly BasicProgress voyage = new(2, 5);
    private readonly BasicQuantity nets = new(3);
    private readonly BasicName captain = new("");
    private readonly BasicDescription words = new("");
    private readonly BasicImage picture = new();
    private int gold = 1000;
    private int turn;

    [Authored]
    private SubscriptionProvider harbour = null!;

    [Authored]
    private SubscriptionProvider flag = null!;

    [Authored]
    private SubscriptionProvider link = null!;

    [Authored]
    private SubscriptionProvider tide = null!;

    [Authored]
    private AnimatedNumericText purse = null!;

    /// <summary>Lets gold come, or go, and one net with it.</summary>
    public void Trade(int more)
    {
        gold += more;
        purse.SetValue(gold, snap: false);
        nets.Set(Math.Max(0, nets.Quantity - Math.Sign(more)));
    }

    /// <summary>The ship comes to the next isle, and after the last one to the first.</summary>
    public void Sail() => voyage.Set((voyage.Current + 1) % (voyage.Max + 1));

    /// <summary>Another captain takes the helm.</summary>
    public void Relieve()
    {
        var next = captains[turn++ % captains.Length];
        captain.SetName(next.Name);
        words.SetDescription(next.Words);
        picture.SetImage(next.Picture);
        flag.Data = new DataComposition(new BasicRenderColorData(next.Flag));
    }

    /// <summary>The tide turns in so many seconds.</summary>
    public void Wait(float seconds) => tide.Data = new DataComposition(new CountdownTimerData(TimeSpan.FromSeconds(seconds), useLocalTime: true));

    protected override void OnCreated()
    {
        harbour.Data = new DataComposition(voyage, nets, captain, words, picture);
        link.Data = new DataComposition(new UrlData("https://example.com/{0}/harbour"));
        purse.SetValue(gold, snap: true);
        Relieve();
        Wait(60);
    }
}
