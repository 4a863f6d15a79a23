using System.Collections;
using vrk.engine.drawing;

namespace vrk.core.rendering.looks;

/// <summary>A curtain just before the camera on its object.</summary>
public sealed class FadableCamera : Component
{
    private Panel? curtain;

    [Authored]
    public Color CoverColor { get; set; } = Color.Black;

    /// <summary>From 0, when all is seen, to 1.</summary>
    [Authored]
    public float CoverPercent { get; set; }

    protected override void OnLateFrame()
    {
        if (!curtain.Exists() && CoverPercent > 0)
        {
            curtain = SceneObject.WithRect("Curtain", Transform).AddComponent<Panel>();
            curtain.Order = int.MaxValue;
            var lens = this.GetComponentOrThrow<Camera>();
            var distance = lens.Near * 1.01f;
            curtain.Transform.LocalPosition = new Vector3(0, 0, distance);

            // Much wider than any picture, since windows change their shape.
            ((RectTransform)curtain.Transform).SetSize(new Vector2(10 * lens.HeightAt(Transform.Position + (Transform.Forward * distance))));
        }

        if (curtain.Exists())
        {
            var color = CoverColor with { A = CoverColor.A * FloatUtil.Clamp01(CoverPercent) };
            (curtain.Top, curtain.Bottom) = (color, color);
            curtain.SetActive(CoverPercent > 0);
        }
    }
}

/// <summary>Draws the curtains of some cameras, or opens them.</summary>
/// <param name="cameras">The cameras.</param>
/// <param name="color">That of the curtains.</param>
/// <param name="fromCoverPercent">How much is covered at first.</param>
/// <param name="toCoverPercent">And at last.</param>
/// <param name="duration">In seconds.</param>
/// <param name="easing">Gets both and how much of the time is over; null goes evenly.</param>
public sealed class CameraFade(
    IReadOnlyList<FadableCamera> cameras, Color color, float fromCoverPercent, float toCoverPercent, float duration,
    Func<float, float, float, float>? easing = null)
    : Command
{
    protected override IEnumerator execute()
    {
        var start = Time.Now;

        while (cameras.Count > 0 && Time.Now < start + duration)
        {
            cover((easing ?? float.Lerp)(fromCoverPercent, toCoverPercent, (float)(Time.Now - start) / duration));
            yield return null;
        }

        cover(toCoverPercent);
    }

    private void cover(float percent)
    {
        foreach (var camera in cameras)
        {
            if (camera.Exists())
            {
                camera.CoverColor = color;
                camera.CoverPercent = percent;
            }
        }
    }
}
