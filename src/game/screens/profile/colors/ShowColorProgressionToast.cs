/*
 * Turns the points a match brought into one notice per changed colour. The command finds the
 * toaster in the scene and hands back its coroutine, which compares old and new points, looks up
 * the level for each and passes the result to that colour's provider. Those providers stay
 * switched off until their notice is due.
 */
using System.Collections;
using vantrel.cards;
using vantrel.data;
using vantrel.progression;
using vrk.core.notifications;

namespace vantrel.profile.colors;

/// <summary>Shows the player how far a match has brought them in their colours. It ends when all notices have begun.</summary>
public sealed class ShowColorProgressionToast : Command
{
    private readonly ColorProgressionDiff colorProgressionDiff;

    public ShowColorProgressionToast(ColorProgressionDiff colorProgressionDiff)
    {
        ArgumentNullException.ThrowIfNull(colorProgressionDiff);
        this.colorProgressionDiff = colorProgressionDiff;
    }

    protected override IEnumerator execute() => Finder.FindOrThrow<ColorProgressionToaster>().ToastProgress(colorProgressionDiff);
}

/// <summary>Has a notice for each colour.</summary>
public sealed class ColorProgressionToaster : Component
{
    [Authored]
    private float toasterStaggerTimeSecs = 0.1f;

    [Authored]
    private List<ColorToToastProvider> toastProvidersByColor = [];

    public IEnumerator ToastProgress(ColorProgressionDiff deltas)
    {
        // Checked outside the iterator, whose body runs only once it is stepped, so null throws at
        // the call.
        ArgumentNullException.ThrowIfNull(deltas);
        return toast(deltas);
    }

    protected override void OnCreated() => toastProvidersByColor.ForEach(static one => one.ToastProvider.Object.SetActive(false));

    private IEnumerator toast(ColorProgressionDiff deltas)
    {
        var known = Finder.FindOrThrow<ColorProgressionDataProvider>();

        foreach (var color in ColorConstants.PrimaryColors)
        {
            // A colour missing from the old map counts as zero points.
            var before = deltas.OldMap.GetValueOrDefault(color);

            // Until the level data is there, colours are skipped without a notice.
            if (!known.Initialized || !deltas.NewMap.TryGetValue(color, out var after) || after == before)
            {
                continue;
            }

            var row = known.GetLevelDataByXP(color, after);
            var change = new ColorProgressChangeData(color, before, after, known.GetLevelDataByXP(color, before), row, deltas.BonusType);
            // Only changed colours wait: at 0.1, three of them begin after about 0.1, 0.2 and 0.3
            // seconds.
            yield return Pause.Seconds(toasterStaggerTimeSecs);
            // Throws unless exactly one entry has this colour.
            var toast = toastProvidersByColor.Single(one => one.Color == color).ToastProvider;
            var data = new DataComposition(change);

            if (change.LeveledUp)
            {
                // Looks only for the level reached last, even if the match passed several, and
                // needs at least two rewards in its notification.
                var hasTotem = Notifications.Find().All.Any(one =>
                    one.Payload is FactionProgressionRewards { Rewards.Count: > 1 } got && got.Faction == color && got.Level == row.Level);
                var (image, words) = ColorProgressionDataProvider.Describe(row, hasCome: hasTotem);
                data.Add(new BasicImage(image), new BasicDescription(words));
            }

            toast.Object.SetActive(true);
            toast.Data = data;
        }
    }

    public sealed class ColorToToastProvider
    {
        [Authored]
        public Colors Color { get; set; } = Colors.Colorless;

        [Authored]
        public SubscriptionProvider ToastProvider { get; set; } = null!;
    }
}
