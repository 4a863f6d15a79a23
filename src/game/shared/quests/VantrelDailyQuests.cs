using System.Collections;
using vantrel.campaigns;
using vantrel.cards.archetypes;
using vantrel.content;
using vantrel.preferences;
using vantrel.quests.messages;
using vrk.core.account;
using vrk.core.account.messages;
using vrk.core.achievements;
using vrk.core.achievements.messages;
using vrk.core.ids;
using vrk.core.serverData;
using vrk.core.switchboard;

namespace vantrel.quests;

/// <summary>The player's quests: which they have, which are new, when there is another one, and whether they can exchange one.</summary>
[LoadedAtSignIn(First = true)]
public sealed class VantrelDailyQuests : VersionedView<AdvancedCampaignProvider>, IAsyncData, IVersionedModel
{
    public const int MAX_QUESTS = 3;

    /// <summary>Until the server is asked again for a day that has begun by this clock alone, in seconds.</summary>
    private const double pause = 10;

    private static readonly Dictionary<AchievementID, AchievementStatus> none = [];

    private SessionProvider session = null!;
    private Achievements achievements = null!;
    private AchievementStatuses statuses = null!;
    private AccountProvider accountProvider = null!;
    private FeatureSwitchboard featureSwitchboard = null!;
    private ServerDataVersionProvider serverDataVersionProvider = null!;

    /// <summary>The last list; null before the player has signed in.</summary>
    private AchievementID[]? known;

    private RerollTime? rerollTimeMessage;
    private NextDailyQuestTime? nextDailyQuestTimeMessage;

    /// <summary>Of the day of which the server has told everything; null before the player has signed in.</summary>
    private ZarnTime? end;

    /// <summary>Whether it has answered since it was asked for another one.</summary>
    private bool hasTold;

    private double nextQuestion;

    /// <summary>Whether there may be quests that the player doesn't know.</summary>
    private bool hasNews;

    /// <summary>Whether the server was asked for quests and hasn't answered.</summary>
    public bool AwaitingUpdatedQuestData { get; set; }

    /// <summary>
    /// Whether the player sees their quests, and all else that is worth a match, as soon as they are home: where there are some that they don't know, and
    /// once on each day but their first, also if there was no room for another one. Nobody has to twice.
    /// </summary>
    public bool DisplayQuests
    {
        get => (hasNews && !All.Keys.All(HasPlayerEverObservedQuest)) || isAnotherDay;
        set
        {
            hasNews = value;

            if (!value && end is not null)
            {
                Prefs.Instance.QuestsSeenUntil.Set(end);
            }
        }
    }

    public ulong Version { get; private set; } = 1;

    public bool Initialized =>
        achievements.Exists() && achievements.Initialized && statuses.Initialized && accountProvider.Initialized && featureSwitchboard.Initialized
        && (nextDailyQuestTimeMessage is not null || !tellsTimes);

    /// <summary>None before the player has signed in.</summary>
    public IReadOnlyDictionary<AchievementID, AchievementStatus> All =>
        accountProvider.Exists() && accountProvider.Initialized ? accountProvider.Account.GetOne<DailyQuests>().All : none;

    public bool CanReroll => rerollTimeMessage is { Available: true };

    /// <summary>When there is another quest; null if nobody knows.</summary>
    public ZarnTime? NextQuestTime => nextDailyQuestTimeMessage?.Time;

    public bool CanRequestUpdatedQuestData =>
        session.Initialized && nextDailyQuestTimeMessage is { } next && (next.Available || next.Time <= session.Session.ServerTimeNow);

    /// <summary>Whether today's quests weren't shown yet, and the player was there before today.</summary>
    private bool isAnotherDay => accountProvider.Initialized && Prefs.Instance.QuestsSeenUntil.Get().Get() < end
        && accountProvider.Account.GetAttribute(VantrelAttributes.AccountCreatedOn).Value < end - TimeSpan.FromDays(1);

    private bool tellsTimes => serverDataVersionProvider.HasServerDataVersion("1_51");

    private static string[] observed => Prefs.Instance.ObservedQuests.Get().Get().Split('|', StringSplitOptions.RemoveEmptyEntries);

    public static VantrelDailyQuests Find() => Finder.FindOrThrow<VantrelDailyQuests>();

    public void Request()
    {
        achievements.Request();
        statuses.Request();
    }

    public bool HasPlayerEverObservedQuest(AchievementID id) => observed.Contains($"{id}");

    public void OnPlayerObservedQuest(AchievementID id) =>
        Prefs.Instance.ObservedQuests.Set(string.Join('|', observed.Intersect(All.Keys.Select(static quest => $"{quest}")).Append($"{id}").Distinct()));

    /// <summary>Asks for all that comes with a new day. It happens by itself, wherever the player is.</summary>
    public void RequestUpdatedQuestData()
    {
        AwaitingUpdatedQuestData = true;
        session.WriteSimpleMessage("GetDailyQuests");
    }

    /// <summary>Asks whether the player can exchange a quest, as after they have. Until the answer is there they can't.</summary>
    public void UpdateRerollTime()
    {
        rerollTimeMessage = null;

        if (session.Initialized)
        {
            session.WriteSimpleMessage("GetRerollTime");
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        achievements = Achievements.Find();
        statuses = AchievementStatuses.Find();
        accountProvider = AccountProvider.Find();
        featureSwitchboard = Finder.FindOrThrow<FeatureSwitchboard>();
        serverDataVersionProvider = Finder.FindOrThrow<ServerDataVersionProvider>();
        session = SessionProvider.Find();
        session.AddListener<AccountPropertiesUpdated>(accountUpdated);
        session.AddListener<SessionProvider.Disconnected>(onDisconnect);
        session.AddListener<NextDailyQuestTime>(onNextDailyQuestTime);
        session.AddListener<RerollTime>(onRerollTime);
        StartTask(setModelOnInit());
    }

    protected override void OnFrame()
    {
        base.OnFrame();

        // Those that the player had before they signed in are no news.
        if (known is null && accountProvider.Initialized)
        {
            known = accountProvider.Account.GetAttribute(VantrelAttributes.CurrentDailyQuests).Value ?? [];
        }

        if (Initialized && !AwaitingUpdatedQuestData && Time.Unscaled >= nextQuestion
            && (CanRequestUpdatedQuestData || (session.Initialized && end <= session.ServerTimeNow)))
        {
            nextQuestion = Time.Unscaled + pause;
            RequestUpdatedQuestData();
        }
    }

    protected override void dirtyUpdate() => hasNews |= Model!.Initialized && !Model.IntroCampaignComplete;

    private IEnumerator setModelOnInit()
    {
        if (Finder.TryFind(out AdvancedCampaignProvider? campaigns))
        {
            while (!campaigns.Initialized)
            {
                yield return null;
            }

            Model = campaigns;
        }
    }

    private void accountUpdated(AccountPropertiesUpdated message)
    {
        var wasAsked = AwaitingUpdatedQuestData;
        AwaitingUpdatedQuestData = false;

        if (message.Attributes.HasAttribute(VantrelAttributes.CurrentDailyQuests.Key)
            && message.Attributes.GetAttribute(VantrelAttributes.CurrentDailyQuests).Value is { } quests)
        {
            hasTold |= wasAsked;

            // Other quests than before are news; fewer aren't, nor are the first ones that somebody ever gets: these they find on the home screen.
            hasNews |= (known is { Length: > 0 } || observed.Length > 0) && quests.Except(known ?? []).Any();
            known = quests;
            Version++;
        }

        if (featureSwitchboard.Initialized && tellsTimes)
        {
            session.WriteSimpleMessage("GetNextDailyQuestTime");
        }
    }

    private void onNextDailyQuestTime(NextDailyQuestTime message)
    {
        nextDailyQuestTimeMessage = message;
        Version++;

        // Asked after anything else that changes the account, the server names the next day before it has told of this one.
        if (end is null || (hasTold && end < message.Time))
        {
            var isFirst = end is null;
            end = message.Time;
            UpdateRerollTime();

            if (!isFirst)
            {
                session.DispatchOfflineMessage(new NewDay(), sanitize: false);
            }
        }

        hasTold = false;
    }

    private void onRerollTime(RerollTime message)
    {
        rerollTimeMessage = message;
        Version++;
    }

    private void onDisconnect()
    {
        (known, rerollTimeMessage, nextDailyQuestTimeMessage, end) = (null, null, null, null);
        (AwaitingUpdatedQuestData, hasTold) = (false, false);
        nextQuestion = 0;
    }
}
