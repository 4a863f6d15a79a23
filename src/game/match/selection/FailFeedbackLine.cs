using vantrel.context;
using vantrel.data;
using vantrel.match.hud;
using vrk.engine.drawing;

namespace vantrel.match.selection;

/// <summary>Shows what <see cref="DisplayFailFeedback"/> says.</summary>
public sealed class FailFeedbackLine : Component
{
    [Authored]
    private Text line = null!;

    [Authored]
    private SceneObject frame = null!;

    /// <summary>Whether something is said.</summary>
    public bool IsShown => frame.ActiveSelf;

    protected override void OnFrame()
    {
        var words = ContextObjectUtil.GetContextObjectByComponent<BasicDescription>(DisplayFailFeedback.Context)?.Description;

        if (words is not null)
        {
            line.Value = words;
            ((RectTransform)frame.Transform).AnchoredPosition = WaterLine.Place;
        }

        frame.SetActive(words is not null);
    }

    /// <summary>Nobody would end it in another match.</summary>
    protected override void OnDestroyed() => ContextObjectUtil.CleanupContextObject(DisplayFailFeedback.Context, warnIfMissing: false);
}
