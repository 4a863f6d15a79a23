/*
 * Runs two things side by side. OnFrame times the primary presses and, at the second of two quick
 * ones, has find look for a card under it, which the control panel then shows. The task
 * followGames waits by turns for the end of a game and the start of the next, both read from
 * CurrentMatch, and hides or restores the panels.
 */
using System.Collections;
using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.archetypes;
using vrk.core.input.presses;
using vrk.core.match;

namespace vantrel.match.observing.staff;

/// <summary>Shows staff the card at which they press twice, and clears their panels away from the end of a game until the next one begins.</summary>
public sealed class AdminObserverWidgetUIController : Component
{
    /// <summary>In seconds.</summary>
    private const float DoubleClickThreshold = 0.3f;

    [Authored]
    private AdminObserverWidgetControlPanel controlPanel = null!;

    private InputManager inputManager = null!;
    /// <summary>
    /// Makes the gap before the first press infinite, so that it can't pass for a second one.
    /// </summary>
    private float lastPrimaryPressStartTime = float.NegativeInfinity;

    protected override void OnStarted()
    {
        inputManager = Finder.FindOrThrow<InputManager>();
        StartTask(followGames());
    }

    protected override void OnFrame()
    {
        if (!inputManager.AnyPressStarted || inputManager.Presses is not [var press, ..] || !ClickUtil.IsPrimaryPress(press))
        {
            return;
        }

        var start = press.Down.UnscaledTime;

        // Measured from start to start: presses at 10.0 and 10.25 seconds count as double, those
        // at 10.0 and 10.5 don't.
        if (start - lastPrimaryPressStartTime <= DoubleClickThreshold && press.Current.Hit is { } hit && find(hit) is { } card)
        {
            controlPanel.ShowCardViewer(card);
        }

        // Also set after a double press, so a quick third one pairs with the second.
        lastPrimaryPressStartTime = start;
    }

    private static ArchetypeComponent? find(InputHit hit)
    {
        // The first provider among the hit transforms decides; if its data leads to no card, those
        // after it aren't tried.
        var view = hit.Transforms.Select(static place => place.Object.GetComponent<SubscriptionProvider>()).FirstOrDefault(static view => view.Exists());

        if (!view.Exists() || view.Data is not { } data)
        {
            return null;
        }

        if (data.TryGetOne(out ArchetypeComponent? archetype))
        {
            return archetype;
        }

        // Data without an archetype may still belong to an entity, whose ArchID leads to the card.
        // Without a known ID the result is null and nothing is shown.
        var id = data.TryGetOne<EntityComponent>()?.GetAttribute(VantrelAttributes.ArchID).Value;
        return id is not null && Archetypes.Find().TryGetArchetype(id, out var found) ? found : null;
    }

    /// <summary>All games of a match are shown on the same board.</summary>
    private IEnumerator followGames()
    {
        while (true)
        {
            // The pattern also fails on a null Instance, so having no match means waiting on.
            while (CurrentMatch.Instance is not { EndAnimating: true })
            {
                yield return null;
            }

            controlPanel.DisableForGameEnd();

            // InMatch is asked for as well, so that leaving the match doesn't pass for the next
            // game.
            while (CurrentMatch.Instance is not { InMatch: true, EndAnimating: false })
            {
                yield return null;
            }

            controlPanel.EnableForNextGame();
        }
    }
}
