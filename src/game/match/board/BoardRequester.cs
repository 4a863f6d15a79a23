using vantrel.cards.zoom;
using vantrel.match.views;
using vrk.core.rendering;

namespace vantrel.match.board;

/// <summary>Has a say in how something on the board is shown, also enlarged while the player points at it.</summary>
public abstract class BoardRequester : RenderRequester
{
    [Authored]
    private MatchCardLayer layer;

    public sealed override int Layer => (int)layer;

    [Authored("mozType")]
    public MOZType MOZType { get; set; }

    [Authored("mozPosition")]
    public MOZPosition MOZPosition { get; set; }

    /// <summary>In seconds.</summary>
    [Authored("mozDelay")]
    public float MOZDelay { get; set; } = 0.4f;

    [Authored("animateMoz")]
    public bool AnimateMOZ { get; set; } = true;

    protected void applyMOZConfig(MOZConfig config) =>
        (config.Type, config.Position, config.Delay, config.NoAnimate) = (MOZType, MOZPosition, MOZDelay, !AnimateMOZ);
}
