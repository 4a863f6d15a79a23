/*
 * Merges the cards of the held CardsChanged notifications into one list and runs the nested
 * preview command on it. The notifications are acknowledged after that visit, or at once if no
 * known card is left to show. An interrupted command for which Homecoming.IsTakenFrom holds ends
 * before that step, so they stay unacknowledged.
 */
using System.Collections;
using vantrel.decks.edit.filters;
using vantrel.landing;
using vantrel.navigation;
using vrk.core.archetypes;
using vrk.core.notifications;

namespace vantrel.collection.preview;

/// <summary>Shows the player cards that have changed since they were last here. Without any it ends at once.</summary>
public sealed class ShowDesignChanges : Command, IInterruptable
{
    /// <summary>The player has gone somewhere else from there.</summary>
    public bool Interrupted { get; private set; }

    public void Interrupt() => Interrupted = true;

    protected override IEnumerator execute()
    {
        var notifications = Notifications.Find();
        Notification[] changes = notifications.Initialized ? [.. notifications.All.Where(static held => held.Payload is CardsChanged)] : [];
        var archetypes = Archetypes.Find();
        // IDs 5, 7 and 7, 9 from two notifications give 5, 7, 9; an ID without an archetype is
        // dropped.
        ArchetypeID[] cards = [.. changes.SelectMany(static held => ((CardsChanged)held.Payload!).ArchetypeIDs).Distinct()
            .Where(card => archetypes.TryGetArchetype(card, out _))];

        if (cards.Length > 0)
        {
            var shown = new ExplicitArchetypeListFilterData();
            shown.Set(cards);
            var (before, seeing) = (Engine.Current.Scenes.Current, new GoToCardChanges(shown));
            yield return seeing;
            // Keeps an Interrupt() that came during the visit, which a plain assignment would
            // overwrite.
            Interrupted |= seeing.WasLeft;

            if (Interrupted && Homecoming.IsTakenFrom(before))
            {
                Homecoming.Find().ShowUnseen();
                yield break;
            }
        }

        foreach (var change in changes)
        {
            notifications.Acknowledge(change);
        }
    }

    private sealed class GoToCardChanges(ExplicitArchetypeListFilterData cards)
        : GoToCardPreviewCommand("cards.changed.title", "cards.changed.words", new CardPreviewContext(), cards)
    {
        protected override VtrScenes scene => VtrScenes.CardChanges;
    }
}
