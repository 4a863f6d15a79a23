using vantrel.match.hud;
using vrk.engine.drawing;

namespace vantrel.match.selection;

/// <summary>Says for a moment why something isn't possible. What comes later replaces it.</summary>
public sealed class DisplayFailFeedback : Component
{
    /// <summary>In seconds.</summary>
    [Authored]
    private float duration = 2;

    [Authored]
    private Text line = null!;

    [Authored]
    private SceneObject frame = null!;

    private double until;

    /// <summary>Whether something is said.</summary>
    public bool IsShown => frame.ActiveSelf;

    /// <param name="reason">Empty if there is none.</param>
    public void Show(string reason)
    {
        if (reason.Length > 0)
        {
            line.Value = reason;
            until = Time.Unscaled + duration;
            ((RectTransform)frame.Transform).AnchoredPosition = WaterLine.Place;
            frame.SetActive(true);
        }
    }

    protected override void OnFrame()
    {
        if (frame.ActiveSelf && Time.Unscaled >= until)
        {
            frame.SetActive(false);
        }
    }
}
