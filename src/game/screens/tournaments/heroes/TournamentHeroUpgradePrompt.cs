using vantrel.cards.upgrades;
using vantrel.prompts;
using vrk.core.ids;
using vrk.core.ui.prompts;

namespace vantrel.tournaments.heroes;

/// <summary>Asks what a hero learns next. There is no other way out.</summary>
/// <param name="data">The hero, their upgrades, and the one that is looked at.</param>
public sealed class TournamentHeroUpgradePrompt(DataComposition data)
    : ChoicePrefabPrompt<VantrelUpgradeID>(
        nameof(TournamentHeroUpgradePrompt), data.GetOne<UpgradesData>().Available.Select(static upgrade => upgrade.UpgradeID), data);
