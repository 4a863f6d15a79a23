/*
 * Composes name, description, progress and picture for one colour and hands them to the provider
 * on the same object. The composition is built when the component is enabled and holds the values
 * of that moment. It takes one of three shapes: blank while the progression data isn't
 * initialized, the next level's reward, or completed.
 */
using System.Globalization;
using vantrel.cards;
using vantrel.data;

namespace vantrel.profile.colors;

/// <summary>Gives the provider on its object how far the player is in a colour, and what comes next.</summary>
public sealed class ColorProgressDisplayProvider : Component
{
    [Authored]
    private Colors color = Colors.Colorless;

    protected override void OnEnabled() => this.GetComponentOrThrow<SubscriptionProvider>().Data = compose(Finder.FindOrThrow<ColorProgressionDataProvider>());

    private DataComposition compose(ColorProgressionDataProvider known)
    {
        if (!known.Initialized)
        {
            return new DataComposition(
                new BasicName(""), new BasicDescription(""), new BasicProgress(0, 0), new BasicImage(),
                new ColorProgressChangeData(color, 0, 0, null, null, ""));
        }

        var (total, level) = (known.GetAccountTotalXP(color), known.GetAccountCurrentLevelData(color));
        var name = new BasicName(L.LT("profile.colorprogress.levelformat", EnumUtil.LocalizeValue(color), level.Level.ToString(CultureInfo.CurrentCulture)));

        // The deconstruction only names the two parts, so the choice rests on whether a next level
        // exists. Old and new values are equal there, so LeveledUp stays false. At the highest
        // level the rows are null, which makes NewLevel 0; NextColorReward takes that as the end.
        return known.GetLevelData(color, level.Level + 1) is { } next && ColorProgressionDataProvider.Describe(next) is var (image, words)
            ? new DataComposition(
                name,
                new BasicDescription(L.LT("profile.colorprogress.rewarddescription", words)),
                new BasicProgress(known.GetAccountXPTowardNextLevel(color), next.XPToLevel),
                new BasicImage(image),
                new ColorProgressChangeData(color, total, total, level, level, ""))
            : new DataComposition(
                name,
                new BasicDescription(L.LT("profile.colorprogress.completed")),
                new BasicProgress(level.XPToLevel, level.XPToLevel),
                new BasicImage(),
                new ColorProgressChangeData(color, 0, 0, null, null, ""));
    }
}
