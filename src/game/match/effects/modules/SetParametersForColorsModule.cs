/*
 * Passes the colours of a card on to an animator as bools. UpdateCard looks for the colour data
 * until it finds some, keeps it, and writes the bools only when its version has changed.
 */
using vantrel.cards;
using vrk.core.rendering;
using vrk.core.rendering.animators;
using vrk.engine.animation;

namespace vantrel.match.effects.modules;

/// <summary>Tells an animator of the effect which colours the card has.</summary>
public sealed class SetParametersForColorsModule() : RenderRootModule(192)
{
    [Authored]
    private List<ColorToParameter> colorToParamMap = [];

    [Authored]
    private Animator effectAnimator = null!;

    private ColorsData? cardColorsData;
    /// <summary>
    /// Null until the first write, so that even data at version 0 is written once.
    /// </summary>
    private ulong? cachedColorsVersion;
    /// <summary>
    /// Limits the warning to one, while the search itself goes on with each update.
    /// </summary>
    private bool warned;

    public override void UpdateCard(RenderRoot root, DataComposition item, VisibilityConfiguration configuration)
    {
        if ((cardColorsData ??= item.TryGetOne<ColorsData>()) is not { } colors)
        {
            if (!warned)
            {
                warned = true;
                Log.Warning($"Unable to find ColorsData for {item}", this);
            }

            return;
        }

        if (cachedColorsVersion != colors.Version)
        {
            cachedColorsVersion = colors.Version;
            // Colours the card lacks are written as false, which clears bools left from an earlier
            // version.
            colorToParamMap.ForEach(pair => effectAnimator.SetBool(pair.paramName, colors.Has(pair.color)));
        }
    }

    public sealed class ColorToParameter
    {
        [Authored]
        public Colors color;

        /// <summary>The bool that is on while the card has the colour.</summary>
        [Authored]
        public string paramName = "";
    }
}
