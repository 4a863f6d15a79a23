using System.Globalization;
using vantrel.match.views;
using vrk.core.rendering;
using vrk.engine.drawing;

namespace vantrel.match.combat;

/// <summary>Shows numbers at whom they concern. They rise from where that was, and end by themselves.</summary>
public sealed class DamageEffectManager : Component
{
    /// <summary>How long a number is in the way of the next one, in seconds.</summary>
    private const double clearance = 0.7;

    /// <summary>Where those of one target begin that come one soon after the other.</summary>
    private static readonly Vector3[] places = [Vector3.Zero, new(-1.1f, 0, 0), new(-0.55f, 0.65f, 0)];

    private readonly Dictionary<DataComposition, (double Time, int Place)> latest = [];

    [Authored]
    private SceneObject damagePrefab = null!;

    [Authored]
    private SceneObject healPrefab = null!;

    [Authored]
    private SceneObject strivePrefab = null!;

    /// <summary>The upper edge of a number when it has risen, from where it began.</summary>
    [Authored]
    private Vector3 highest = new(0.5f, 1.4f, -0.9f);

    public void PlayDamage(DataComposition target, int amount) =>
        play(target, damagePrefab, (-Math.Max(0, amount)).ToString(CultureInfo.InvariantCulture));

    public void PlayHeal(DataComposition target, int amount) => play(target, healPrefab, string.Create(CultureInfo.InvariantCulture, $"+{amount}"));

    /// <summary>Shows how far something is.</summary>
    public void PlayStriveNumbers(DataComposition target, int current, int required) =>
        play(target, strivePrefab, string.Create(CultureInfo.InvariantCulture, $"{current}/{required}"));

    private void play(DataComposition target, SceneObject prefab, string text)
    {
        // What isn't seen shows no numbers.
        if (Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.GameplayAnimation).TryGetValue(target, out var shown))
        {
            var number = prefab.Copy(Transform);
            number.Transform.Rotation = shown.Transform.rotation;
            number.Transform.Position = shown.Transform.position + Vector3.Transform(findPlace(target), shown.Transform.rotation);
            number.GetComponentInChildren<Text>()!.Value = text;
            keepInView(number.Transform);
        }
    }

    private Vector3 findPlace(DataComposition target)
    {
        var place = latest.TryGetValue(target, out var last) && Time.Now - last.Time < clearance ? (last.Place + 1) % places.Length : 0;
        latest[target] = (Time.Now, place);
        return places[place];
    }

    /// <summary>Lowers what would rise beyond the upper edge of the picture.</summary>
    private void keepInView(Transform number)
    {
        if (Camera.Main is var camera && camera.Exists())
        {
            var top = number.TransformPoint(highest);
            var excess = camera.WorldToViewport(top).Y - 1;

            if (excess > 0)
            {
                number.Position -= camera.Transform.Up * (excess * camera.HeightAt(top));
            }
        }
    }
}
