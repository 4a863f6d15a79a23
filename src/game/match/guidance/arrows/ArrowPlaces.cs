/*
 * Works out which part of the screen, in pixels, an arrow points at. Card and health places go
 * through the private find, which projects a box in the card's own space through the main camera;
 * the two buttons give their own area. Find turns a script's name into a function to be called
 * again whenever the place is needed, so the answer follows what moves or disappears.
 */
using vantrel.match.hud;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.rendering;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.guidance.arrows;

/// <summary>Finds on the screen what an arrow can point at. Null while it isn't shown.</summary>
public static class ArrowPlaces
{
    /// <summary>Half of what a card or a unit takes up where it lies.</summary>
    private static readonly Vector3 half = new(0.66f, 0.75f, 0);

    /// <summary>Where players have their health.</summary>
    private static readonly Vector3 health = new(0.62f, -0.42f, 0);
    /// <summary>
    /// With the middle above, x runs from 0.26 to 0.98 and y from -0.76 to -0.08 in the card's own
    /// space.
    /// </summary>
    private static readonly Vector3 halfHealth = new(0.36f, 0.34f, 0);

    public static Rect? OfEntity(EntityComponent? entity, Dictionary<DataComposition, VisibilityConfiguration> cards) => find(entity, cards, default, half);

    public static Rect? OfHealth(EntityComponent? player, Dictionary<DataComposition, VisibilityConfiguration> cards) =>
        find(player, cards, health, halfHealth);

    public static Rect? OfPhaseButton() =>
        PlaymatUIController.Find().PhaseButton is { Object.ActiveInHierarchy: true } button ? ScreenPoints.AreaOf(button.Transform) : null;

    /// <summary>
    /// Without a MulliganControl there is no place, and the arrow has nothing to point at.
    /// </summary>
    public static Rect? OfRedrawButton() => Finder.TryFind(out MulliganControl? hand) ? hand.RedrawButtonArea : null;

    /// <summary>By its name in a script. Null for a place that nobody knows.</summary>
    public static Func<Dictionary<DataComposition, VisibilityConfiguration>, Rect?>? Find(string name) => name switch
    {
        "EndTurnButton" => static _ => OfPhaseButton(),
        "RedrawButton" => static _ => OfRedrawButton(),
        "PlayersHealth" => static cards => OfHealth(AnimationMatchData.Find().Player1Entity, cards),
        "OpponentHealth" or "OpponentArmor" => static cards => OfHealth(AnimationMatchData.Find().Player2Entity, cards),
        _ => null,
    };

    /// <summary>
    /// Middle and size are in the card's own space, and size is half the extent, so the box reaches
    /// that far to both sides.
    /// </summary>
    private static Rect? find(EntityComponent? entity, Dictionary<DataComposition, VisibilityConfiguration> cards, Vector3 middle, Vector3 size)
    {
        // An entity that is null, has no entry among the cards or isn't shown gives null, so
        // callers can pass on a failed lookup as it is.
        if (entity?.Composition is not { } shown
            || !cards.TryGetValue(shown, out var configuration)
            || !configuration.Show
            || !(Camera.Main is var camera && camera.Exists()))
        {
            return null;
        }

        var low = camera.WorldToScreen(configuration.Transform.TransformPoint(middle - size));
        var high = camera.WorldToScreen(configuration.Transform.TransformPoint(middle + size));
        // A card that is turned by half has its low corner at the upper right, so the smaller and
        // larger values are picked for each axis.
        return Rect.FromMinMax(
            new Vector2(MathF.Min(low.X, high.X), MathF.Min(low.Y, high.Y)), new Vector2(MathF.Max(low.X, high.X), MathF.Max(low.Y, high.Y)));
    }
}
