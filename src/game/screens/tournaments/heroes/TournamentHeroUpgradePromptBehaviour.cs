/*
 * Lets the player try upgrades on a hero's card before taking one. The initialize method shows the
 * card with the active upgrades and creates a choice for each available one. A
 * TournamentHeroUpgradeChoice passes its data to Event_SelectUpgrade, which stores it in the
 * prompt's SelectedData and redraws the card. Event_Resolve reads the same SelectedData, so a
 * selection has to come first.
 */
using vantrel.cards.upgrades;
using vrk.core.archetypes;
using vrk.core.binding.instantiation;
using vrk.core.data;
using vrk.core.input.contexts;
using vrk.core.ui.prompts;
using vrk.engine.ui;

namespace vantrel.tournaments.heroes;

/// <summary>Shows the hero as each upgrade would make them.</summary>
public sealed class TournamentHeroUpgradePromptBehaviour : PromptBehaviour<TournamentHeroUpgradePrompt>
{
    [Authored]
    private SubscriptionProvider cardProvider = null!;

    /// <summary>One upgrade to choose.</summary>
    [Authored]
    private SubscriptionProvider upgradeChoicePrefab = null!;

    [Authored]
    private Transform choices = null!;

    /// <summary>Keys begin at the first upgrade.</summary>
    [Authored]
    private CreateInputContext keys = null!;

    /// <summary>Takes the one that is looked at.</summary>
    [Authored]
    private Selectable confirm = null!;

    private ArchetypeComponent? heroArchetype;
    private UpgradesData upgrades = null!;

    /// <summary>The player looks at an upgrade.</summary>
    public void Event_SelectUpgrade(DataComposition choice)
    {
        Prompt!.PromptData.GetOne<SelectedData>().Selected = choice;
        confirm.Interactable = true;
        // The preview is a new list and upgrades.Active stays as it is, so looking at B after A
        // shows B without A.
        show([.. upgrades.Active, choice.GetOne<UpgradeData>()]);
    }

    public void Event_Resolve()
    {
        // With nothing selected the pattern fails and the prompt stays open.
        if (Prompt!.PromptData.GetOne<SelectedData>().Selected?.GetOne<UpgradeData>().UpgradeID is { } chosen)
        {
            Prompt.Resolve(chosen);
        }
    }

    protected override void initialize()
    {
        heroArchetype = HeroData.Find(Prompt!.PromptData.GetOne<IDComponent<ArchetypeID>>().ID);
        upgrades = Prompt.PromptData.GetOne<UpgradesData>();
        confirm.Interactable = false;
        show(upgrades.Active);

        foreach (var (i, upgrade) in upgrades.Available.Index())
        {
            var choice = InstantiateUtil.Instantiate(upgradeChoicePrefab, choices, zeroTransform: false);
            // The button holds a clone, and Event_SelectUpgrade later gets that clone back and
            // reads its UpgradeData.
            choice.Data = upgrade.Composition!.Clone();

            if (i == 0)
            {
                keys.BeginAt(choice.Object.GetComponentOrThrow<Button>());
            }
        }
    }

    private void show(IReadOnlyCollection<UpgradeData> learned)
    {
        // If the hero's archetype wasn't found, the card stays unset, but upgrades can still be
        // chosen.
        if (heroArchetype is not null)
        {
            cardProvider.Data = VantrelUpgradeUtil.CloneWithMods(heroArchetype, learned).Composition;
        }
    }
}
