/*
 * Keeps a toggle and the pile that the model shows in step, both ways: a press writes the tab's
 * pile to the model, and a change of the model turns on the toggle of that pile.
 */
using vantrel.decks.edit.lists;
using vantrel.decks.model;
using vrk.engine.ui;

namespace vantrel.deckEditor;

/// <summary>Leads to one pile of the deck that is built.</summary>
public sealed class DeckViewTab : VersionedSubscriber<DeckAndSideboardCards>
{
    [Authored]
    private Tab tab;

    [Authored]
    private Toggle toggle = null!;

    public enum Tab
    {
        Deck = 0,
        Sideboard = 1,
        Conjure = 2,
    }

    private ArchetypeSourceData.Sources source => tab switch
    {
        Tab.Deck => ArchetypeSourceData.Sources.Deck,
        Tab.Sideboard => ArchetypeSourceData.Sources.Sideboard,
        Tab.Conjure => ArchetypeSourceData.Sources.Market,
        _ => throw new NotSupportedException($"Unexpected tab: {tab}"),
    };

    public void Clicked()
    {
        // A toggle that goes off must not choose its pile. Writing only a different one keeps
        // dirtyUpdate from setting off another change.
        if (toggle.IsOn && Model is not null && Model.ArchetypeSource != source)
        {
            Model.ArchetypeSource = source;
        }
    }

    /// <summary>Others lead to a pile, too.</summary>
    protected override void dirtyUpdate()
    {
        if (Model!.ArchetypeSource == source)
        {
            toggle.IsOn = true;
        }
    }
}
