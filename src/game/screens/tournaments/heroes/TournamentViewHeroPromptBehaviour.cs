/*
 * Shows a hero's card with its active upgrades and, if an interval item is authored, one entry for
 * each interval of the league. All of it is built once in initialize from the prompt's data: the
 * upgrades, the hero's ID and the league.
 */
using vantrel.cards.archetypes;
using vantrel.cards.upgrades;
using vantrel.data;
using vantrel.tournaments.data;
using vantrel.ui.values;
using vrk.core.archetypes;
using vrk.core.binding.instantiation;
using vrk.core.data;
using vrk.core.ui.prompts;

namespace vantrel.tournaments.heroes;

/// <summary>Shows the hero, and for each part of the league what they have learned in it or when it begins.</summary>
public sealed class TournamentViewHeroPromptBehaviour : PromptBehaviour<TournamentViewHeroPrompt>
{
    private const string lockedIntervalLocKey = "heron.intervallocked.label";

    /// <summary>Of a part that has yet to come.</summary>
    [Authored]
    private string lockedIntervalImage = "interval_upgrade_locked";

    [Authored]
    private SubscriptionProvider cardProvider = null!;

    /// <summary>One part of the league.</summary>
    [Authored]
    private SubscriptionProvider? intervalItem;

    [Authored]
    private Transform? intervals;

    public void Event_Dismiss() => Prompt!.Dismiss();

    protected override void initialize()
    {
        var learned = Prompt!.PromptData.GetOne<UpgradesData>().Active;

        // A hero that isn't found leaves the card unset, while the intervals are still listed.
        if (HeroData.Find(Prompt.PromptData.GetOne<IDComponent<ArchetypeID>>().ID) is { } hero)
        {
            cardProvider.Data = VantrelUpgradeUtil.CloneWithMods(hero, learned).Composition;
        }

        // Without an interval item only the card is shown. Past this point intervals is used
        // unchecked, so it has to be authored whenever intervalItem is.
        if (!intervalItem.Exists())
        {
            return;
        }

        foreach (var (i, interval) in Prompt.PromptData.GetOne<TournamentLeagueData>().Intervals.Index())
        {
            // Upgrades and intervals are paired by position, so Active has to be in interval
            // order. With 2 learned and 4 intervals, entries 0 and 1 show upgrades, and 2 and 3
            // show the locked image and their start time.
            var upgrade = i < learned.Count ? learned[i].Attributes : null;
            var start = interval.StartTime.AsLocalTime;
            InstantiateUtil.Instantiate(intervalItem, intervals!, zeroTransform: false).Data = new DataComposition(
                new BasicImage(upgrade?.GetAttribute(VantrelAttributes.CardImage).Value ?? lockedIntervalImage),
                new BasicName(upgrade?.GetAttribute(VantrelAttributes.Name).Value?.ToString()
                    ?? L.LT(lockedIntervalLocKey, start, PlayersClock.Write(start))));
        }
    }
}
