using System.Globalization;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;
using vrk.engine.drawing;

namespace vantrel.match.combat;

/// <summary>Shows numbers at whom they concern. They rise from where that was, and end by themselves.</summary>
public sealed class DamageEffectManager : Component
{
    /// <summary>How long a number is in the way of the next one, in seconds.</summary>
    private const double clearance = 0.7;

    /// <summary>Where those of one unit begin that come one soon after the other. Beside it stand others.</summary>
    private static readonly Vector3[] atUnits = [Vector3.Zero, new(-1.1f, 0, 0), new(-0.55f, 0.65f, 0)];

    /// <summary>The same for a player, whom many hit at once.</summary>
    private static readonly Vector3[] atPlayers = [Vector3.Zero, new(-1.4f, 0, 0), new(1.4f, 0, 0), new(-2.8f, 0, 0), new(2.8f, 0, 0)];

    /// <summary>When each of a target's places was taken last.</summary>
    private readonly Dictionary<DataComposition, double[]> taken = [];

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
        HitResponder.TellDamage(play(target, damagePrefab, (-Math.Max(0, amount)).ToString(CultureInfo.InvariantCulture)), amount);

    public void PlayHeal(DataComposition target, int amount) => play(target, healPrefab, string.Create(CultureInfo.InvariantCulture, $"+{amount}"));

    /// <summary>Shows how far something is.</summary>
    public void PlayStriveNumbers(DataComposition target, int current, int required) =>
        play(target, strivePrefab, string.Create(CultureInfo.InvariantCulture, $"{current}/{required}"));

    /// <returns>Null if the target isn't seen: then it shows no numbers.</returns>
    private SceneObject? play(DataComposition target, SceneObject prefab, string text)
    {
        // Whoever strikes is back in its place soon. There its number isn't taken for that of whom it has struck.
        if (!Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.GameplayAnimation - 1).TryGetValue(target, out var shown))
        {
            return null;
        }

        var number = prefab.Copy(Transform);
        number.Transform.Rotation = shown.Transform.rotation;
        number.Transform.Position = shown.Transform.position + Vector3.Transform(findPlace(target), shown.Transform.rotation);
        number.GetComponentInChildren<Text>()!.Value = text;
        keepInView(number.Transform);
        return number;
    }

    /// <summary>The first that is free, or else the one whose number is the oldest.</summary>
    private Vector3 findPlace(DataComposition target)
    {
        var places = EntityUtil.IsPlayer(target.TryGetOne<EntityComponent>()) ? atPlayers : atUnits;

        if (!taken.TryGetValue(target, out var since))
        {
            taken[target] = since = new double[places.Length];
            Array.Fill(since, double.NegativeInfinity);
        }

        var free = Array.FindIndex(since, static time => Time.Now - time >= clearance);
        var place = free >= 0 ? free : Array.IndexOf(since, since.Min());
        since[place] = Time.Now;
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
