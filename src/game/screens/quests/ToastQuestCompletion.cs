/*
 * Waits for the scene's Toaster, looks up the achievement's status and runs a ToastQuest with it,
 * ending when that ends. Stop works at both stages: through the flag while waiting, through
 * toastCmd afterwards.
 */
using System.Collections;
using vantrel.data;
using vantrel.navigation;
using vantrel.notices;
using vrk.core.achievements;
using vrk.core.ids;

namespace vantrel.quests;

/// <summary>Tells the player in a notice how far they have come with a quest.</summary>
public sealed class ToastQuestCompletion(AchievementID achievementID) : Command
{
    private bool stopRequested;
    private ToastQuest? toastCmd;

    /// <summary>Removes the notice, or keeps it from coming.</summary>
    public void Stop()
    {
        stopRequested = true;
        toastCmd?.Stop();
    }

    protected override IEnumerator execute()
    {
        var scene = VtrScenesUtil.GetCurrentVtrScene();
        Toaster? toaster;

        // Looks once a frame, and gives up when the scene changes, as the notice was meant for the
        // scene it began in.
        while (!Finder.TryFind(out toaster) && VtrScenesUtil.GetCurrentVtrScene() == scene)
        {
            yield return null;
        }

        // Nothing yields between here and the making of toastCmd, so a Stop can't slip in between
        // the two.
        if (stopRequested)
        {
            yield break;
        }

        if (!toaster.Exists())
        {
            throw new InvalidOperationException($"Never found toaster in scene {scene}, not showing toast.");
        }

        if (!AchievementStatuses.Find().All.TryGetValue(achievementID, out var status))
        {
            Log.Warning($"There is no achievement {achievementID} to tell of.");
            yield break;
        }

        var data = status.Achievement.Composition!;
        // A status with 0 for both is shown as finished: with a Max of 5 it reads 5 to 5, whereas
        // 2 and 3 stay 2 to 3.
        var (previous, current) = status is { Previous: 0, Current: 0 } ? (status.Max, status.Max) : (status.Previous, status.Current);
        toastCmd = new ToastQuest(
            toaster.ToastPrefab,
            toaster.Transform,
            data.TryGetOne<ImageLookup>()?.ImageName ?? "",
            status.Achievement.Name?.DisplayText ?? "",
            data.TryGetOne<DescriptionLookup>()?.Description ?? "",
            previous,
            current,
            status.Max,
            new QuestData(achievementID, status.Achievement.Name, status.Achievement!));
        yield return toastCmd;
    }
}
