using vantrel.cards.archetypes;
using vantrel.decks.tracker;
using vantrel.match.state;
using vrk.core.decks.tracker;
using vrk.engine.drawing;

namespace vantrel.scenes;

/// <summary>Says which cards have left the player's deck so far, and what lies in the voids, as those who watch a player could read it.</summary>
public sealed class TrackedDeck : Component
{
    [Authored]
    private Text text = null!;

    private DeckTrackerProvider tracker = null!;
    private ulong shown;

    protected override void OnCreated()
    {
        tracker = Object.AddComponent<DeckTrackerProvider>();
        tracker.DeckTrackerSource = new VantrelDeckTrackerSource();
    }

    protected override void OnFrame()
    {
        if (tracker.Version != shown)
        {
            shown = tracker.Version;
            text.Value = string.Join('\n', tracker.DeckList.GroupBy(static card => card.Pile).Select(static pile =>
                $"<b>{pile.Key}</b> {string.Join(", ", pile.Select(static card => $"{nameOf(card.Card)} {card.Card.CurrentCount}/-{card.Card.RemovedCount}"))}"));
        }
    }

    /// <summary>The match knows the cards that have been seen, whether or not the scene has all cards.</summary>
    private static string nameOf(DeckTrackerCard card) => AnimationMatchData.Find().Entities!.All.Values
        .FirstOrDefault(seen => card.ArchetypeId!.Equals(seen.GetAttribute(VantrelAttributes.ArchID).Value))?.TryGetOne<NameLookup>()?.Name ?? card.Name;
}
