using vantrel.decks.edit.lists;
using vantrel.decks.model;

namespace vantrel.deckEditor;

/// <summary>Offers to give the deck the power that it needs, as long as it needs any.</summary>
public sealed class AddManaButton : VersionedSubscriber<DeckAndSideboardCards>
{
    [Authored]
    private SceneObject button = null!;

    /// <summary>Stands in its place once there is enough.</summary>
    [Authored]
    private SceneObject colors = null!;

    private DeckEditScene scene = null!;

    public void Add() => scene.Model.RunManaWizard();

    protected override void start() => scene = Finder.FindOrThrow<DeckEditScene>();

    protected override void dirtyUpdate()
    {
        var isNeeded = Model!.ArchetypeSource != ArchetypeSourceData.Sources.Market
            && Model.SingleSourceTotalManaCardCount(ArchetypeSourceData.Sources.Deck, includeAdvanced: true) < scene.Model.MinimumMana
            && scene.Model.ManaWizardWouldModify();
        button.SetActive(isNeeded);
        colors.SetActive(!isNeeded);
    }
}
