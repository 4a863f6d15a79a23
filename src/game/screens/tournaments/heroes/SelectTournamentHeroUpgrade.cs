/*
 * Opens the upgrade prompt for a hero, waits for it and keeps its result as SelectedID. The prompt
 * gets one composition with the hero's ID, the known and available upgrades, and an empty
 * SelectedData into which TournamentHeroUpgradePromptBehaviour writes the upgrade being looked at.
 */
using System.Collections;
using vantrel.cards.upgrades;
using vantrel.context;
using vantrel.prompts;
using vrk.core.archetypes;
using vrk.core.data;
using vrk.core.ids;

namespace vantrel.tournaments.heroes;

/// <summary>Has the player choose what their hero learns next.</summary>
/// <param name="selectedHero">The hero.</param>
/// <param name="existingUpgrades">What they know already.</param>
/// <param name="availableUpgrades">Between which the player chooses.</param>
public sealed class SelectTournamentHeroUpgrade(
    ArchetypeID selectedHero, IEnumerable<VantrelUpgradeID> existingUpgrades, IEnumerable<VantrelUpgradeID> availableUpgrades)
    : Command, IIDSelection<VantrelUpgradeID?>
{
    /// <summary>
    /// Both sequences are copied when the command is made, so a later change to the caller's
    /// collections doesn't reach the prompt.
    /// </summary>
    private readonly VantrelUpgradeID[] existingUpgrades = [.. existingUpgrades];
    private readonly VantrelUpgradeID[] availableUpgrades = [.. availableUpgrades];

    public bool SelectionComplete => SelectedID is not null;

    public VantrelUpgradeID? SelectedID { get; private set; }

    protected override IEnumerator execute()
    {
        var prompt = new TournamentHeroUpgradePrompt(
            new DataComposition(new IDComponent<ArchetypeID>(selectedHero), new UpgradesData(existingUpgrades, availableUpgrades), new SelectedData()));
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, prompt);
        SelectedID = prompt.Result;
    }
}
