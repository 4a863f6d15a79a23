/*
 * Projects the world position of an entity's card to a point on the screen.
 */
using vrk.core.match;
using vrk.core.rendering;
using vrk.engine.drawing;

namespace vantrel.testing;

public static class MatchInputExtensions
{
    /// <summary>Where the player sees something of the match.</summary>
    public static Vector2 PointOf(this InputDriver input, EntityComponent entity)
    {
        ArgumentNullException.ThrowIfNull(input);
        // Needs a main camera, a RendererManager and a card for the entity's Composition.
        var point = Camera.Main!.WorldToScreen(Finder.FindOrThrow<RendererManager>().GetCards(int.MaxValue)[entity.Composition!].Transform.position);
        return new Vector2(point.X, point.Y);
    }
}
