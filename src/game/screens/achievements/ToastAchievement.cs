using System.Collections;
using vantrel.leagues;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.notices;
using vrk.core.achievements;
using vrk.core.achievements.messages;
using vrk.core.binding.instantiation;
using vrk.core.ids;
using vrk.core.notifications;

namespace vantrel.achievements;

/// <summary>
/// Tells the player in a notice what they have reached and what it brings, which nothing else shows. It goes by itself, but not before they have
/// left what came of a match.
/// </summary>
public sealed class ToastAchievement(AchievementID achievementID) : Command
{
    /// <summary>In seconds.</summary>
    private const double time = 5;

    private static bool isOverMatch => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat && Finder.FindOrThrow<CurrentMatch>() is { InMatch: false };

    protected override IEnumerator execute()
    {
        var statuses = AchievementStatuses.Find();

        if (!Finder.TryFind(out Toaster? toaster) || !statuses.Initialized || !statuses.All.TryGetValue(achievementID, out var status))
        {
            yield break;
        }

        for (var turn = toaster.TakeTurn(); Time.Unscaled < turn;)
        {
            yield return null;
        }

        for (var shownFor = 0.0; shownFor < time && toaster.Exists();)
        {
            // A new rank takes its place, and it comes again after that.
            if (CommandRegistry.IsRunning<PresentInLeagueScene>())
            {
                yield return null;
                continue;
            }

            var (notice, start) = (InstantiateUtil.Instantiate(toaster.AchievementPrefab, toaster.Transform, zeroTransform: false), Time.Unscaled);
            notice.SetActive(true);
            notice.Data = status.Achievement.Composition;
            yield return null;
            acknowledge();

            for (shownFor = 0; notice.Exists() && (shownFor < time || isOverMatch); shownFor = Time.Unscaled - start)
            {
                yield return null;
            }

            Destruction.Destroy(notice.Exists() ? notice.Object : null);
        }
    }

    private void acknowledge()
    {
        var notifications = Notifications.Find();

        if (notifications.Initialized && notifications.All.FirstOrDefault(isMeant) is { } seen)
        {
            notifications.Acknowledge(seen);
        }
    }

    private bool isMeant(Notification notification) =>
        notification.Payload is AchievementCompleted reached && achievementID.Equals(reached.Achievement.AchievementID);
}
