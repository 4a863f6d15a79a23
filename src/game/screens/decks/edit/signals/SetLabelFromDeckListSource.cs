/*
 * Looks up the text for each authored pile once, in start, and at each update writes the one for
 * the shown pile into the Text beside it.
 */
using vantrel.decks.edit.lists;
using vantrel.decks.model;
using vrk.engine.drawing;

namespace vantrel.decks.edit.signals;

/// <summary>Names the pile of the deck that is shown.</summary>
public sealed class SetLabelFromDeckListSource : VersionedSubscriber<DeckAndSideboardCards>
{
    [Authored]
    private DeckViewLocKeyForSource[] deckViewLocSources = [];

    private readonly Dictionary<ArchetypeSourceData.Sources, string> sourceToLocKey = [];

    protected override void start()
    {
        foreach (var entry in deckViewLocSources)
        {
            // Add throws if two entries name the same pile.
            sourceToLocKey.Add(entry.Source, L.LT(entry.LocKey));
        }
    }

    /// <summary>
    /// Each pile that can be shown needs an entry, since the indexer throws for a missing key.
    /// </summary>
    protected override void dirtyUpdate() => this.GetComponentOrThrow<Text>().Value = sourceToLocKey[Model!.ArchetypeSource];

    public sealed class DeckViewLocKeyForSource
    {
        [Authored]
        public ArchetypeSourceData.Sources Source { get; private set; }

        [Authored]
        public string LocKey { get; private set; } = "";
    }
}
