using System.Collections;
using vantrel.cards.archetypes;
using vantrel.commands;
using vantrel.data;
using vantrel.ui.values;
using vrk.core.archetypes;
using vrk.core.binding.instantiation;
using vrk.core.ids;
using vrk.engine.drawing;

namespace vantrel.quests.views;

/// <summary>Shows the quests of the <see cref="IQuestProvider"/> on its object, one view each, and perhaps the card of the week.</summary>
public sealed class QuestInstantiator : Component
{
    private readonly Dictionary<AchievementID, SceneObject> instances = [];

    [Authored]
    private SubscriptionProvider questRendererPrefab = null!;

    /// <summary>For a quest that brings a ready-made deck; the usual one if there is none.</summary>
    [Authored]
    private SubscriptionProvider? themeDeckQuestRendererPrefab;

    /// <summary>Without one the list doesn't show the card of the week.</summary>
    [Authored]
    private SubscriptionProvider? weeklyCardRendererPrefab;

    /// <summary>Where that card is; in the list if there is no other place.</summary>
    [Authored]
    private Transform? weeklyCardParent;

    /// <summary>Says that there is nothing to do, once the server has told what there is.</summary>
    [Authored]
    private Text? noQuestText;

    /// <summary>Whether the card of the week is shown after the player has won it, too.</summary>
    [Authored]
    private bool forceWeeklyQuestAvailableDisplay;

    private SubscriptionProvider? weeklyCard;
    private VantrelDailyQuests quests = null!;

    /// <summary>Whether the card of the week is in the list.</summary>
    private bool fillsList;

    protected override void OnStarted()
    {
        quests = VantrelDailyQuests.Find();
        StartTask(follow());
    }

    protected override void OnFrame()
    {
        if (noQuestText.Exists())
        {
            noQuestText.SetActive(instances.Count == 0 && !fillsList && quests is { Initialized: true, AwaitingUpdatedQuestData: false });
        }
    }

    private IEnumerator follow()
    {
        var (week, provider) = (WeeklyCardProvider.Find(), this.GetMonoInterfaceOrThrow<IQuestProvider>());

        while (true)
        {
            // What has just been done is told to the card of the week as it is fetched.
            show(provider.Get());
            fillsList = showWeeklyCard(week.GetWeeklyCard()) && !weeklyCardParent.Exists();
            yield return new WaitForVersionChange(quests, week);
        }
    }

    private void show(IReadOnlyDictionary<AchievementID, DataComposition> present)
    {
        foreach (var gone in instances.Keys.Where(id => !present.ContainsKey(id)).ToArray())
        {
            instances[gone].Destroy();
            instances.Remove(gone);
        }

        foreach (var (id, quest) in present.Where(quest => !instances.ContainsKey(quest.Key)))
        {
            var prefab = themeDeckQuestRendererPrefab.Exists() && quest.GetOne<DeckRewardData>().HasThemeDeckReward
                ? themeDeckQuestRendererPrefab
                : questRendererPrefab;
            var view = InstantiateUtil.Instantiate(prefab, Transform, zeroTransform: false);
            view.Data = quest;
            instances.Add(id, view.Object);
        }
    }

    private bool showWeeklyCard(WeeklyCardProgress? week)
    {
        if (!weeklyCardRendererPrefab.Exists() || week is not { Active: true } || (week.IsEarned && !forceWeeklyQuestAvailableDisplay))
        {
            return false;
        }

        if (!weeklyCard.Exists())
        {
            weeklyCard = InstantiateUtil.Instantiate(weeklyCardRendererPrefab, weeklyCardParent.Exists() ? weeklyCardParent : Transform, zeroTransform: false);
        }

        weeklyCard.Data = new DataComposition(
            new BasicName(week.GetLocalizedName()),
            new BasicDataList(cardsOf(week)),
            new BasicDescription(week.IsEarned ? L.LT("quest.week.earned") : L.LT("quest.week.left", week.MaxEarn - week.Earned)),
            new BasicProgress(week.Earned, week.MaxEarn),
            new CountdownTimerData(week.ExpiresAt, useLocalTime: false));
        return true;
    }

    /// <summary>What isn't a card itself stands for those that it names.</summary>
    private static IEnumerable<DataComposition> cardsOf(WeeklyCardProgress week)
    {
        var archetypes = Archetypes.Find();
        ArchetypeID?[] named = [week.ArchetypeID];

        if (week.ArchetypeID is { } id && archetypes.TryGetArchetype(id, out var bundle) && !ArchetypeUtil.IsCard(bundle))
        {
            named = bundle.GetAttribute(VantrelAttributes.ArchetypesHanger).Value ?? [];
        }

        foreach (var one in named)
        {
            if (one is not null && archetypes.TryGetArchetype(one, out var archetype) && archetype.Composition is { } card)
            {
                yield return card;
            }
            else
            {
                Log.Warning($"Archetypes does not contain weekly card {one}.");
            }
        }
    }
}
