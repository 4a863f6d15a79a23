/*
 * Asks the server for the list of goals and splits the answer in two: the goals themselves stay
 * here in All, while the player's progress goes to AchievementStatuses. Later progress and
 * completion messages change only those statuses, and are ignored until the list is there.
 * Forgetting empties both sides.
 */
using vrk.core.achievements.messages;
using vrk.core.ids;
using vrk.core.serverData;

namespace vrk.core.achievements;

/// <summary>Has all goals from the game server, and follows the player's progress.</summary>
public sealed class ZarnAchievementsSource : ZarnSource<ListAchievements>, IAchievementSource, IAchievementFactory
{
    private readonly AchievementStatuses statuses;
    private readonly IAchievementFactory factory;
    private readonly OrderedDictionary<AchievementID, AchievementComponent> writableAll = [];

    public ZarnAchievementsSource(AchievementStatuses statuses, SessionProvider sessionProvider, IAchievementFactory factory)
        : base(sessionProvider)
    {
        (this.statuses, this.factory) = (statuses, factory);
        sessionProvider.AddListener<AchievementProgress>(progress);
        sessionProvider.AddListener<AchievementCompleted>(complete);
    }

    public IReadOnlyDictionary<AchievementID, AchievementComponent> All => writableAll;

    /// <summary>
    /// The result isn't added to All.
    /// </summary>
    public AchievementComponent Create(SerializableAchievement achievement) => factory.Create(achievement);

    protected override void ask() => sessionProvider.WriteSimpleMessage("GetAchievements");

    protected override void take(ListAchievements answer)
    {
        // Goals that are missing from a new answer must not linger from the previous one.
        writableAll.Clear();
        var found = new OrderedDictionary<AchievementID, MutableAchievementStatus>();

        foreach (var one in answer.Achievements)
        {
            var achievement = factory.Create(one.Achievement);
            writableAll[achievement.AchievementID] = achievement;
            // Shares the component with All. If an ID comes twice, the later entry replaces the
            // earlier in both dictionaries.
            found[achievement.AchievementID] = new MutableAchievementStatus(achievement, one.Activations, one.ActivationsNeeded);
        }

        // Handed over in one go after the loop, so the statuses step their version once per list,
        // not once per goal.
        statuses.Initialize(found);
    }

    protected override void forget()
    {
        writableAll.Clear();

        // The statuses are a separate object that may be gone before this source forgets.
        if (statuses.Exists())
        {
            statuses.Clear();
        }
    }

    // What comes before the list is in it as well.
    private void progress(AchievementProgress message)
    {
        if (Initialized)
        {
            // Only the current count is taken over; the maximum stays as the list gave it.
            statuses.ProgressAchievement(message.Achievement.AchievementID, message.Activations);
        }
    }

    private void complete(AchievementCompleted message)
    {
        if (Initialized)
        {
            // Completion raises the count to the stored maximum, so 3 of 5 becomes 5 of 5.
            statuses.CompleteAchievement(message.Achievement.AchievementID);
        }
    }
}
