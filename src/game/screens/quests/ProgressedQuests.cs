using vantrel.match.messages;
using vrk.core.match;
using vrk.core.notifications;

namespace vantrel.quests;

/// <summary>What the player has come further with and has yet to be shown on a screen of its own: the card of the week, once they have it.</summary>
public sealed class ProgressedQuests : Component
{
    private readonly List<AchievementDelta> progression = [];

    /// <summary>The matches of which the player was told.</summary>
    private readonly HashSet<GameID> matches = [];

    /// <summary>Those of which they are being told.</summary>
    private readonly HashSet<GameID> latest = [];

    public bool AnyEnqueued => progression.Count > 0;

    /// <summary>Takes what matches have brought. Whoever was gone before they saw it sees it when they are back, as long as it is this week's.</summary>
    public void EnqueuePending()
    {
        if (Notifications.Find() is not { Initialized: true } notifications || WeeklyCardProvider.Find().GetWeeklyCard() is not { } week)
        {
            return;
        }

        foreach (var match in notifications.All.Select(static notification => notification.Payload).OfType<VantrelGameCompleted>())
        {
            if (match is { WeeklyCardDelta: { } card, GameID: { } id } && card.ExpiresAt == week.ExpiresAt && !matches.Contains(id))
            {
                latest.Add(id);
                Enqueue(card);
            }
        }
    }

    /// <summary>The player has gone on from there. Whom a match takes away is told again.</summary>
    public void MarkSeen() => matches.UnionWith(latest);

    public void Enqueue(WeeklyCardProgress progress) => progression.Add(new AchievementDelta
    {
        Name = nameof(AchievementDeltaType.WeeklyCardComplete),
        CurrentProgress = progress.Earned,
        UpdatedExpirationDate = progress.ExpiresAt,
    });

    /// <summary>They are shown now.</summary>
    public List<AchievementDelta> DequeueAll()
    {
        List<AchievementDelta> all = [.. progression];
        progression.Clear();
        return all;
    }
}
