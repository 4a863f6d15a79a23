using vrk.core.binding.instantiation;
using vrk.engine.drawing;

namespace vantrel.navigation;

/// <summary>
/// Shows the <see cref="ScreenPlace"/> behind whatever is on the screen. From one place to the next it fades, once the next one is
/// painted.
/// </summary>
public sealed class PlaceBehindScreens : Component
{
    /// <summary>In seconds.</summary>
    private const float fadeTime = 0.4f;

    private Still? place;
    private Still? shown;

    /// <summary>Lies over the new place until that can be seen.</summary>
    private Still? leaving;

    protected override void OnFrame()
    {
        if (ScreenPlace.Current is var wanted && wanted != place)
        {
            place = wanted;
            change();
        }

        if (leaving.Exists() && shown.Exists() && shown.IsReady)
        {
            var opacity = leaving.Tint.A - (Time.UnscaledDelta / fadeTime);
            leaving.Tint = leaving.Tint with { A = MathF.Max(0, opacity) };

            if (opacity <= 0)
            {
                leaving.Object.Destroy();
            }
        }
    }

    private void change()
    {
        Destruction.Destroy(leaving.Exists() ? leaving.Object : null);

        if (place.Exists())
        {
            leaving = shown;
            shown = InstantiateUtil.Instantiate(place, Transform, zeroTransform: false);
            shown.Transform.SiblingIndex = 0;
        }
        else
        {
            // A match has its own ground, which nothing may cover.
            Destruction.Destroy(shown.Exists() ? shown.Object : null);
        }
    }
}
