namespace vrk.engine.animation;

/// <summary>What clips write on the objects of one player.</summary>
internal sealed class Bindings(SceneObject player)
{
    private readonly List<Target> targets = [];

    /// <summary>Finds by name what the tracks of a clip mean.</summary>
    public Channel[] Bind(AnimationClip clip)
    {
        var channels = new List<Channel>(clip.Tracks.Count);

        // Active flags come last, so that an object that appears has its members set.
        foreach (var track in clip.Tracks.OrderBy(track => track.IsActiveFlag))
        {
            if (track.Find(player, out var meaning) is { } problem)
            {
                track.Report(problem, player);
            }
            else
            {
                channels.Add(find(meaning).Play(meaning.Keys));
            }
        }

        return [.. channels];
    }

    /// <summary>Brings every member back to what it was before clips wrote it.</summary>
    public void Return()
    {
        foreach (var target in targets)
        {
            // What has returned already is the game's own again.
            if (target.Written != 0)
            {
                target.Return(target.Written, 1);
            }
        }
    }

    /// <summary>Several clips may write the same member.</summary>
    private Target find(in AnimationClip.Track.Meaning meaning)
    {
        foreach (var target in targets)
        {
            if (target.Is(meaning.Owner, meaning.Member))
            {
                return target;
            }
        }

        var found = meaning.Member.For(meaning.Owner);
        targets.Add(found);
        return found;
    }
}
