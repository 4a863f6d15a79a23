namespace vrk.engine.casting;

/// <summary>Sends rays through the scene. A layer mask has the bit of each layer whose objects the ray meets.</summary>
public static class Casts
{
    public const int AllLayers = ~0;

    /// <summary>The colliders on the ray's way, nearest first, as many as the buffer holds. Of two at the same distance, the one enabled first.</summary>
    /// <returns>How many hits were written.</returns>
    public static int All(in Ray ray, Span<ColliderHit> hits, float longest = float.PositiveInfinity, int layers = AllLayers)
    {
        var count = 0;

        foreach (var collider in Engine.Current.Colliders)
        {
            if (!isOn(collider, layers) || !collider.Meets(ray, out var hit) || hit.Distance > longest)
            {
                continue;
            }

            var at = count;

            while (at > 0 && hits[at - 1].Hit.Distance > hit.Distance)
            {
                at--;
            }

            if (at == hits.Length)
            {
                continue;
            }

            count = Math.Min(count + 1, hits.Length);
            hits[at..(count - 1)].CopyTo(hits[(at + 1)..]);
            hits[at] = new ColliderHit(collider, hit);
        }

        return count;
    }

    private static bool isOn(Collider collider, int layers) => (layers & (1 << collider.Object.Layer)) != 0;
}
