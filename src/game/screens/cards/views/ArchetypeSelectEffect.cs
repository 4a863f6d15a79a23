using System.Collections;
using vantrel.deckEditor.table;
using vantrel.decks.model;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.cards.views;

/// <summary>Shows where a card goes that the player has taken for their deck: it flies to its line there.</summary>
public sealed class ArchetypeSelectEffect : Component
{
    private const double flightTime = 0.25;

    /// <summary>Of the card's template, and hidden while nothing flies.</summary>
    [Authored]
    private SubscriptionProvider card = null!;

    /// <summary>Fades the card.</summary>
    [Authored]
    private Group group = null!;

    /// <summary>The list with the lines of the deck.</summary>
    [Authored]
    private RectTransform list = null!;

    private readonly List<CardControl> lines = [];
    private StepTask? flight;

    /// <param name="from">Where the player has pressed it.</param>
    /// <param name="stack">The card.</param>
    public void Pick(Component from, ArchetypeStack stack)
    {
        flight?.Stop();
        flight = StartTask(fly(from, stack));
    }

    private IEnumerator fly(Component from, ArchetypeStack stack)
    {
        var place = (RectTransform)card.Transform;
        var start = pointOf(from.Transform);
        var line = findLine(stack);
        card.Data = stack.RenderComposition;
        card.Object.SetActive(true);

        try
        {
            for (var begin = Time.Unscaled; Time.Unscaled - begin < flightTime;)
            {
                var part = (float)((Time.Unscaled - begin) / flightTime);
                var eased = part * (2 - part);
                line = line.Exists() ? line : list;
                place.AnchoredPosition = Vector2.Lerp(start, pointOf(line), eased);
                place.LocalScale = new Vector3(float.Lerp(0.45f, 0.1f, eased));
                group.Opacity = 1 - (part * part * 0.7f);
                yield return null;
            }
        }
        finally
        {
            card.Object.SetActive(false);
        }
    }

    /// <summary>The list itself, if the line isn't in sight. While the card flies, lines can still make room for each other.</summary>
    private Transform findLine(ArchetypeStack stack)
    {
        lines.Clear();
        list.Object.GetComponentsInChildren(lines);

        foreach (var line in lines)
        {
            if (line.Stack?.HasArchetype(stack.ActiveArchetypeID) == true)
            {
                return line.Transform;
            }
        }

        return list;
    }

    private Vector2 pointOf(Transform thing)
    {
        ScreenPoints.TryFind(Transform, ScreenPoints.AreaOf(thing).Center, camera: null, out var point);
        return point;
    }
}
