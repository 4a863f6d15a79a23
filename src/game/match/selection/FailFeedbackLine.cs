using vantrel.context;
using vantrel.data;
using vantrel.match.guidance.arrows;
using vantrel.match.hud;
using vrk.core.match.selection;
using vrk.core.zoom;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.selection;

/// <summary>Shows what <see cref="DisplayFailFeedback"/> says.</summary>
public sealed class FailFeedbackLine : Component
{
    /// <summary>Between it and what somebody says, in units of the canvas.</summary>
    private const float gap = 12;

    [Authored]
    private Text line = null!;

    [Authored]
    private SceneObject frame = null!;

    private BasicDescription? said;

    /// <summary>What the player was asked when that was said; null if it was nothing.</summary>
    private ISelectionRoot? question;

    /// <summary>Whether something is said.</summary>
    public bool IsShown => frame.ActiveSelf;

    protected override void OnFrame()
    {
        var now = Finder.TryFind(out Selection? selection) ? selection.CurrentOffer : null;

        if (said is not null && question is not null && question != now)
        {
            // Who has answered has no use for it any more.
            DisplayFailFeedback.End();
        }

        var last = said;
        said = ContextObjectUtil.GetContextObjectByComponent<BasicDescription>(DisplayFailFeedback.Context);

        if (said?.Description is { } words)
        {
            question = said == last ? question : now;
            line.Value = words;
            place();
        }

        frame.SetActive(said is not null);
    }

    /// <summary>In another match it would be wrong, and its time would cut short what is said there.</summary>
    protected override void OnDestroyed() => DisplayFailFeedback.End();

    /// <summary>In the middle, or beside what somebody says who guides the player.</summary>
    private void place()
    {
        var box = (RectTransform)frame.Transform;
        box.AnchoredPosition = WaterLine.Place;

        if (Finder.TryFind(out TutorialArrow? guide) && guide.WordsArea is { } said && ScreenPoints.AreaOf(box) is var own && said.Overlaps(own))
        {
            var step = said.Center.X < own.Center.X ? said.XMax - own.XMin : said.XMin - own.XMax;
            var pixels = MozUtil.CanvasVectorToScreenVector(Vector2.UnitX, Object.GetComponentInParents<Canvas>()!).X;
            box.AnchoredPosition += new Vector2((step / pixels) + (MathF.Sign(step) * gap), 0);
        }
    }
}
