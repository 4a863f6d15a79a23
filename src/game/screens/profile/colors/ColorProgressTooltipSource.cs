using System.Globalization;
using vrk.core.ui.tooltips;

namespace vantrel.profile.colors;

/// <summary>Says how many points a colour has, what its next level brings, and which matches bring none. At the highest one there is nothing to say.</summary>
public sealed class ColorProgressTooltipSource : TooltipSource
{
    private SubscriptionProvider? provider;

    protected override void awake() => provider = Object.GetComponentInParents<SubscriptionProvider>();

    protected override object? getData()
    {
        var known = Finder.FindOrThrow<ColorProgressionDataProvider>();

        if (!known.Initialized || !provider.Exists() || provider.Data?.TryGetOne<ColorProgressChangeData>() is not { NewLevel: > 0 } change
            || known.GetLevelData(change.Color, change.NewLevel + 1) is not { } next)
        {
            return null;
        }

        var culture = CultureInfo.CurrentCulture;
        return L.LT("toast.colorprogress.tooltip.title", next.Level.ToString(culture)) + "\n"
            + L.LT(
                "toast.colorprogress.tooltip.points", known.GetAccountXPTowardNextLevel(change.Color).ToString("N0", culture),
                next.XPToLevel.ToString("N0", culture), ColorProgressionDataProvider.Describe(next).Words) + "\n"
            + L.LT("quest.where");
    }
}
