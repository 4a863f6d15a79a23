using vantrel.match.selection;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.rendering;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.board;

/// <summary>
/// Knows where cards lay that have just made room for another one, or closed up. Whoever is on their way to one can't see that in time, and presses there.
/// </summary>
public sealed class SlidingCards : Component
{
    /// <summary>Those whose effects haven't gone yet, which last until everybody has seen them.</summary>
    private readonly List<(EntityComponent Card, Vector3 From, Component Effect)> slides = [];

    public void Note(EntityComponent card, Vector3 from, Component effect) => slides.Add((card, from, effect));

    /// <summary>
    /// Finds what the player has aimed at: the card whose middle is nearest, as they lie now or lay before. What lies in another row has stood still.
    /// </summary>
    public EntityComponent? FindAimed(InputSample sample)
    {
        var aimed = SelectionUtil.GetEntityFromHit(sample.Hit);
        slides.RemoveAll(static slide => !slide.Effect.Exists());

        if (slides.Count == 0 || sample.Hit is not { Camera: var camera } || !camera.Exists())
        {
            return aimed;
        }

        var (row, cards) = (aimed?.Parent, Finder.FindOrThrow<RendererManager>().GetCards(int.MaxValue));
        var nearest = placeOf(aimed) is { } middle ? Vector2.Distance(middle, sample.Position) : float.PositiveInfinity;

        foreach (var (card, from, _) in slides)
        {
            var before = ScreenPoints.PointOf(from, camera).AsVector2();

            if ((row is null || row == card.Parent) && Vector2.Distance(before, sample.Position) is var distance && distance < nearest
                && placeOf(card) is { } now && SelectionUtil.GetEntityFromHit(InputUtil.GetSample(sample.Position + now - before).Hit) == card)
            {
                (aimed, nearest) = (card, distance);
            }
        }

        return aimed;

        Vector2? placeOf(EntityComponent? card) =>
            card is not null && cards.TryGetValue(card.Composition!, out var shown) ? ScreenPoints.PointOf(shown.Transform.position, camera).AsVector2() : null;
    }
}
