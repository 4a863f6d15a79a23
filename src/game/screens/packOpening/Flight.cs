using System.Numerics;
using vrk.engine.animation;

namespace vantrel.packOpening;

/// <summary>Brings a card from one place to another, in a bow, while it grows to its size there.</summary>
internal sealed class Flight(RectTransform card, Vector2 from, Vector2 to, float size, float delay, float seconds)
{
    private const float bow = 150;
    private const float smallest = 0.35f;

    private float passed = -delay;

    public bool IsOver => passed >= seconds;

    /// <summary>Brings it there at once.</summary>
    public void End() => move(seconds);

    public void Advance(float time)
    {
        if (!IsOver)
        {
            move(passed + time);
        }
    }

    private void move(float time)
    {
        passed = Math.Min(time, seconds);

        if (passed <= 0)
        {
            return;
        }

        var way = Easing.OutCubic(passed / seconds);
        card.Object.SetActive(true);
        card.AnchoredPosition = Vector2.Lerp(from, to, way) + new Vector2(0, bow * MathF.Sin(way * MathF.PI));
        card.LocalScale = new Vector3(size * (smallest + ((1 - smallest) * way)));
    }
}
