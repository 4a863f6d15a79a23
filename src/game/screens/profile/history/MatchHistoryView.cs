using vantrel.content;
using vantrel.data;
using vrk.core.account;
using vrk.core.binding.lists;
using vrk.core.data;

namespace vantrel.profile.history;

/// <summary>Asks for the player's last matches and lists the newest of them.</summary>
public sealed class MatchHistoryView : Component
{
    private readonly VersionedList<DataComposition> rows = [];

    /// <summary>Shows the matches, one in each frame.</summary>
    [Authored]
    private ProviderInstantiator list = null!;

    [Authored]
    private int maxMatchesToRender = 5;

    /// <summary>Shows while there are none.</summary>
    [Authored]
    private SceneObject? nothing;

    private SessionProvider? session;

    /// <summary>Whether the server has answered.</summary>
    public bool Initialized { get; private set; }

    public IReadOnlyList<MatchHistoryItem> MatchHistoryItems { get; private set; } = [];

    protected override void OnStarted()
    {
        // Each row finds out whether it is the selected one.
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(new SelectedData());
        list.Model = rows;
        session = SessionProvider.Find();
        session.AddListener<Profile>(take);

        if (Finder.FindOrThrow<ServerDataVersionProvider>().HasServerDataVersion("1_47"))
        {
            session.WriteSimpleMessage("VantrelGetProfileV2");
        }
        else
        {
            session.Write(new VantrelGetProfile(AccountProvider.Find().Account.Username));
        }
    }

    protected override void OnDestroyed()
    {
        if (session.Exists())
        {
            session.RemoveListener<Profile>(take);
        }
    }

    private void take(Profile profile)
    {
        (Initialized, MatchHistoryItems) = (true, profile.MatchHistory ?? []);
        rows.Set(MatchHistoryItems.Take(maxMatchesToRender)
            .Select(static item => new DataComposition(new MatchHistoryData(item), new BasicImage(item.PlayerDeckImage))));

        if (nothing.Exists())
        {
            nothing.SetActive(rows.Count == 0);
        }
    }
}
