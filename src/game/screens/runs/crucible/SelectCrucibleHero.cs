/*
 * Lets the player choose a hero and a difficulty, and hands both to the command that begins the
 * run. SelectCrucibleHero puts a SelectedCrucibleRunData into a named context, opens the screen
 * and waits. There CrucibleHeroSelector builds one entry per hero, and FinishHeroSelection fills
 * in the shared data, which the command copies out before it removes the context.
 */
using System.Collections;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.context;
using vantrel.data;
using vantrel.navigation;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.binding.instantiation;
using vrk.core.data;
using vrk.core.decks;
using vrk.core.errors;

namespace vantrel.runs.crucible;

/// <summary>What the player chooses for a crucible.</summary>
public sealed class SelectedCrucibleRunData : DataComponent
{
    /// <summary>
    /// Ends the wait in SelectCrucibleHero, so it has to be set after HeroID and Difficulty, as
    /// FinishHeroSelection does.
    /// </summary>
    public bool SelectionMade { get; set; }

    public ArchetypeID? HeroID { get; set; }

    public string? Difficulty { get; set; }
}

/// <summary>Lets the player choose a hero, and how hard it is to be.</summary>
public sealed class SelectCrucibleHero : Command, IFailable
{
    public const string ContextName = "CrucibleHeroSelectContext";

    /// <summary>Null until the player has chosen.</summary>
    public ArchetypeID? SelectedHeroID { get; private set; }

    /// <inheritdoc cref="SelectedHeroID"/>
    public string? SelectedDifficulty { get; private set; }

    /// <summary>
    /// Worth reading only once the command has ended; it stays at its default unless the player
    /// leaves without choosing.
    /// </summary>
    public ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        // A context left from an earlier visit could still hold a finished choice. Usually there
        // is none, hence no warning.
        ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: false);
        var choice = ContextObjectUtil.CreateContextObject(ContextName).Add(new SelectedCrucibleRunData());
        yield return new VisitScreen(VtrScenes.HeroSelect, () => choice.SelectionMade);

        if (choice.SelectionMade)
        {
            (SelectedHeroID, SelectedDifficulty) = (choice.HeroID, choice.Difficulty);
        }
        else
        {
            // The screen was left without a choice. CrucibleBuyinCommand sees the failure and
            // stops before it uses the null hero.
            Status = new ErrorInfo { Code = -1, Exception = new OperationCanceledException("Crucible Hero Select Cancelled.") };
        }

        ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: false);
    }
}

/// <summary>On which difficulties the player has beaten everybody with a hero.</summary>
public sealed class CrucibleHeroCompletionData(IReadOnlyList<string> completedHeroDifficulties) : DataComponent
{
    public IReadOnlyList<string> CompletedHeroDifficulties => completedHeroDifficulties;
}

/// <summary>With which deck a hero begins.</summary>
public sealed class CrucibleHeroDeckData(SerializableDeck heroDeck) : DataComponent
{
    public SerializableDeck HeroDeck => heroDeck;
}

/// <summary>The screen on which the player chooses who leads their crucible.</summary>
public sealed class CrucibleHeroSelector : Component
{
    /// <summary>One for each hero.</summary>
    [Authored]
    private SubscriptionProvider template = null!;

    /// <summary>Where they stand.</summary>
    [Authored]
    private Transform row = null!;

    protected override void OnStarted()
    {
        // The screen's data holds this same object, so the hero selected in the loop below shows
        // up there as well.
        var selected = new SelectedData();
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(new GameModeData(GameModes.Crucible), selected);
        var won = AccountProvider.Find().Account.GetAttribute(VantrelAttributes.CrucibleWonDifficulties).Value ?? [];

        foreach (var hero in Finder.FindOrThrow<CrucibleInfoProvider>().AllHeroes)
        {
            if (hero.HeroID is not { } id || !Archetypes.Find().TryGetArchetype(id, out var card))
            {
                continue;
            }

            // The card's composition belongs to the archetype, so the hero's own data goes onto a
            // copy.
            var data = card.Composition!.Clone();
            // A hero without an entry in the account gets an empty list, and so no star is lit.
            data.Add(new CrucibleHeroCompletionData(won.GetValueOrDefault(id, [])), new CrucibleHeroDeckData(hero.HeroDeck!));
            InstantiateUtil.Instantiate(template, row, zeroTransform: false).Data = data;
            // Only the first hero shown is preselected: if the first in the list is skipped, it is
            // the second.
            selected.Selected ??= data;
        }
    }
}
