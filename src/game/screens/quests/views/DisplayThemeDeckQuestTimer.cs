using vantrel.ui.values;
using vrk.core.account;
using vrk.core.achievements;
using vrk.engine.drawing;

namespace vantrel.quests.views;

/// <summary>Shows which ready-made deck one of the next quests brings, and when. Only where there is room: fewer quests than there can be.</summary>
public sealed class DisplayThemeDeckQuestTimer : VersionedView<VantrelDailyQuests>
{
    /// <summary>Unseen while there is nothing to look forward to.</summary>
    [Authored]
    private SceneObject root = null!;

    [Authored]
    private SubscriptionProvider timer = null!;

    [Authored]
    private SceneObject waiting = null!;

    /// <summary>Takes its place once the next quest is the one.</summary>
    [Authored]
    private Text ready = null!;

    [Authored]
    private SubscriptionProvider deck = null!;

    [Authored]
    private Text deckName = null!;

    [Authored]
    private Art picture = null!;

    [Authored]
    private Art tall = null!;

    [Authored]
    private Icon sign = null!;

    protected override void OnStarted()
    {
        base.OnStarted();
        Model = VantrelDailyQuests.Find();
    }

    protected override void dirtyUpdate()
    {
        var next = AccountProvider.Find().Account.TryGetOne<ThemeDeckData>();
        var achievement = next?.NextThemeDeckAchievementID is { } id && AchievementStatuses.Find() is { Initialized: true } statuses
            ? statuses.All.GetValueOrDefault(id)?.Achievement
            : null;
        var quest = achievement?.TryGetOne<QuestData>();
        var isShown = quest is not null && Model!.All.Count < VantrelDailyQuests.MAX_QUESTS;
        root.SetActive(isShown);

        if (isShown)
        {
            var time = new CountdownTimerData(next!.NextThemeDeckGrantTime, useLocalTime: false);
            deckName.Value = PrizeView.Show(quest!.Rewards.FirstOrDefault(), picture, tall, sign);
            timer.Data = new DataComposition(time);
            deck.Data = new DataComposition(new DeckRewardData(achievement!));
            waiting.SetActive(time.TimeRemaining > TimeSpan.Zero);
            ready.SetActive(time.TimeRemaining == TimeSpan.Zero);
        }
    }
}
