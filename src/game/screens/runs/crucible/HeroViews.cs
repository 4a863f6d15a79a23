using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.collection;
using vantrel.collection.zoom;
using vantrel.context;
using vantrel.deckEditor.table;
using vantrel.decks.contents;
using vantrel.decks.model;
using vantrel.ui.values;
using vrk.core.archetypes;
using vrk.core.data;
using vrk.engine.drawing;

namespace vantrel.runs.crucible;

/// <summary>Shows a star for each difficulty on which the player has beaten everybody with a hero.</summary>
public sealed class HeroStars : Subscriber<CrucibleHeroCompletionData>
{
    private static readonly string[] difficulties = ["Normal", "Hard", "Master"];
    private static readonly Color won = Color.Parse("#F0C878");
    private static readonly Color open = Color.Parse("#FFFFFF38");

    [Authored]
    private Icon[] stars = [];

    protected override void modelChanged()
    {
        for (var i = 0; i < stars.Length; i++)
        {
            stars[i].Tint = Model!.CompletedHeroDifficulties.Contains(difficulties[i]) ? won : open;
        }
    }
}

/// <summary>Shows how many cards a hero begins with, and the dearest of them.</summary>
public sealed class HeroDeckPreview : Subscriber<CrucibleHeroDeckData>
{
    [Authored]
    private SubscriptionProvider[] cards = [];

    [Authored]
    private Text count = null!;

    /// <summary>Shows all of them.</summary>
    public void ShowAll()
    {
        if (Model is not null)
        {
            CommandUtil.Execute(new ShowDeckPreview(Model.HeroDeck, Data!.TryGetOne<NameLookup>()?.Name ?? ""));
        }
    }

    protected override void modelChanged()
    {
        var deck = Model!.HeroDeck.Piles.GetValueOrDefault(DeckConstants.GENERAL_PILE, []);
        count.Value = L.LT("crucible.deck", deck.Length);
        SubscriptionProvider.Fill(
            cards,
            SortUtil.SortCardsByWorth(Archetypes.Find().ArchetypesForIDs(deck.ToHashSet()))
                .Where(static card => !card.GetOne<CardTypeData>().IsMana).Select(static card => card.Composition));
    }
}

/// <summary>How hard the player wants it.</summary>
public sealed class CrucibleDifficultySelection : Component
{
    public string SelectedDifficulty { get; private set; } = "Normal";

    public void SetCrucibleDifficulty(string difficulty) => SelectedDifficulty = difficulty;
}

/// <summary>One of the ways between which the player chooses how hard it is to be.</summary>
public sealed class CrucibleDifficultyOption : Component
{
    [Authored]
    private string difficulty = "";

    [Authored]
    private CrucibleDifficultySelection crucibleDifficulty = null!;

    public void Event_OnToggle(bool state)
    {
        if (state)
        {
            crucibleDifficulty.SetCrucibleDifficulty(difficulty);
        }
    }
}

/// <summary>Begins with what the player has chosen.</summary>
public sealed class FinishHeroSelection : Subscriber<SelectedData>
{
    [Authored]
    private CrucibleDifficultySelection crucibleDifficulty = null!;

    public void Event_FinishSelection()
    {
        if (ContextObjectUtil.GetContextObjectByComponent<SelectedCrucibleRunData>(SelectCrucibleHero.ContextName) is { } choice
            && Model?.Selected?.TryGetOne<ArchetypeComponent>() is { } hero)
        {
            (choice.HeroID, choice.Difficulty, choice.SelectionMade) = (hero.ArchetypeID, crucibleDifficulty.SelectedDifficulty, true);
        }
    }
}

/// <summary>Shows a hero's picture and name.</summary>
public sealed class HeroLook : VersionedSubscriber<ImageLookup>
{
    [Authored]
    private Art picture = null!;

    [Authored]
    private Text name = null!;

    protected override void dirtyUpdate()
    {
        picture.Of = Model!.ImageName ?? "";
        name.Value = Model.TryGetOne<NameLookup>()?.Name ?? "";
    }
}

/// <summary>Shows the colours of a hero.</summary>
public sealed class HeroPips : TextRenderer<ColorsData>
{
    protected override void dirtyUpdate() => setText(CardLook.Pips(Model!).Replace('\n', ' '));
}

/// <summary>The cards of the deck can only be looked at.</summary>
public sealed class CardViewer : CardSelectMouseHandler
{
    public override void Choose(CardControl card, ArchetypeStack stack) => LookAt(stack);

    public override void LookAt(ArchetypeStack stack)
    {
        if (Finder.TryFind(out ZoomedCardController? zoom))
        {
            zoom.SetCard(stack.RenderComposition);
        }
    }

    public override bool StartDrag(ArchetypeStack stack) => false;

    public override void EndDrag(DeckEditDropZone? zone)
    {
    }
}
