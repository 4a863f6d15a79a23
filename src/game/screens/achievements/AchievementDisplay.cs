/*
 * Fills a grid with the achievements that are worth points, and sums up how many of them are done.
 * Both OnEnabled and dirtyUpdate lead to list, which works out the rows, the labels and the bar
 * anew. The order of the rows rests on chains of steps, which stepsBefore follows from parent to
 * parent through the achievements that are shown.
 */
using System.Globalization;
using vantrel.cards.archetypes;
using vantrel.quests;
using vrk.core.achievements;
using vrk.core.attributes;
using vrk.core.ids;
using vrk.core.ui.lists;
using vrk.engine.drawing;

namespace vantrel.achievements;

/// <summary>Lists what the player has reached, and after that what is still to be reached.</summary>
public sealed class AchievementDisplay : VersionedView<AchievementStatuses>
{
    private readonly VersionedList<DataComposition> rows = new();

    [Authored]
    private ScrollGrid grid = null!;

    /// <summary>All that the player has been given for them.</summary>
    [Authored]
    private Text totalPoints = null!;

    [Authored]
    private Text countLabel = null!;

    [Authored]
    private Visual countBar = null!;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Model = AchievementStatuses.Find();
        list();
    }

    protected override void dirtyUpdate() => list();

    private static int pointsOf(AchievementStatus status) => status.Achievement.GetAttribute(VantrelAttributes.AchievementPoints).Value ?? 0;

    private void list()
    {
        // Until the statuses are there, the view stays as it was.
        if (!Model!.Initialized)
        {
            return;
        }

        // An achievement without the points attribute is worth 0, and so is in neither the rows
        // nor the counts.
        AchievementStatus[] all = [.. Model.All.Values.Where(static status => pointsOf(status) > 0)];
        var shown = all.Where(static status => status.IsCompleted || status.Achievement.GetAttribute(VantrelAttributes.Hidden).Value != true)
            .ToDictionary(static status => status.Achievement.AchievementID);
        rows.Set(shown.Values
            .OrderByDescending(static status => status.IsCompleted)
            .ThenBy(status => nameOf(status, shown), StringComparer.Ordinal)
            .ThenBy(status => stepsBefore(status, shown).Count())
            .ThenBy(static status => status.Achievement.AchievementID)
            .Select(static status => status.Achievement.Composition!));
        grid.Model = rows;

        // Counts over all, not over shown: if 10 are worth points, 4 of them done and 2 others
        // hidden, there are 8 rows, but the label gets 4 and 10 and the bar stands at 0.4.
        var done = all.Count(static status => status.IsCompleted);
        totalPoints.Value = L.Amount(all.Where(static status => status.IsCompleted).Sum(pointsOf));
        countLabel.Value = L.LT("achievement.done", done.ToString(CultureInfo.CurrentCulture), all.Length.ToString(CultureInfo.CurrentCulture));
        countBar.Fill = all.Length == 0 ? 0 : (float)done / all.Length;
    }

    /// <summary>Steps that are done stand together, under the name of the first one.</summary>
    private static string nameOf(AchievementStatus status, Dictionary<AchievementID, AchievementStatus> shown)
    {
        // If A and its next step B are done and C after them isn't, B is sorted under A's name and
        // C under its own. LastOrDefault falls back on the status itself when the step before it
        // isn't done or there is none.
        var first = status.IsCompleted ? stepsBefore(status, shown).TakeWhile(static step => step.IsCompleted).LastOrDefault(status) : status;
        return first.Achievement.Name?.DisplayText ?? "";
    }

    /// <summary>The nearest first.</summary>
    private static IEnumerable<AchievementStatus> stepsBefore(AchievementStatus status, Dictionary<AchievementID, AchievementStatus> shown)
    {
        // Nothing in a server's list may go round in circles here.
        for (var i = 0; i < shown.Count && parentOf(status, shown) is { } parent; i++)
        {
            yield return status = parent;
        }
    }

    /// <summary>
    /// A parent that isn't in shown ends the chain, as if there were none.
    /// </summary>
    private static AchievementStatus? parentOf(AchievementStatus status, Dictionary<AchievementID, AchievementStatus> shown) =>
        status.Achievement.GetAttribute(VantrelAttributes.ParentAchievement).Value is { } parent ? shown.GetValueOrDefault(parent) : null;
}
