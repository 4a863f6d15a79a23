using vantrel.match.effects.paths;
using vantrel.match.sound;
using vrk.core.animation;
using vrk.core.ui.space;
using vrk.engine.animation;

namespace vantrel.match.effects.targeted;

/// <summary>Something that flies to a target on the path of its template, and waits there until it is completed.</summary>
/// <param name="prefab">The template; null for nothing, which arrives at once.</param>
/// <param name="parent">Where it belongs in the scene.</param>
/// <param name="audioItemID">What is heard while it flies.</param>
public sealed class Projectile(SceneObject? prefab, Transform parent, string? audioItemID)
{
    private SceneObject? instance;
    private PathAnimator? path;
    private GlobalTransform? startPointFound;
    private bool playing;
    private bool completed;
    private bool terminated;
    private double startTime;

    /// <summary>In seconds.</summary>
    public float Duration { get; private set; }

    /// <summary>One that has yet to fly counts as well, but not if it was ended before.</summary>
    public bool InFlight => !completed && !terminated && (!playing || Time.Now - startTime < Duration);

    /// <param name="data">What it tells on its way, if it can.</param>
    public void Play(DataComposition? data = null)
    {
        if (terminated)
        {
            return;
        }

        if (completed)
        {
            var name = prefab.Exists() ? prefab.Name : "without a template";
            Log.Error($"Projectile {name} is trying to play but was completed already; this will result in missing vfx.");
            return;
        }

        (startTime, playing) = (Time.Now, true);

        if (!prefab.Exists())
        {
            return;
        }

        instance = prefab.Copy(parent);
        EffectInstance.Show(data, instance);

        if (instance.TryGetComponent(out PathSource? source))
        {
            path = source.GetPath().Copy(parent);
            Duration = path.GetDuration();
        }

        startPointFound?.ApplyToTransform(instance.Transform);

        if (!audioItemID.IsEmpty())
        {
            instance.GetComponentForced<AbilityAudioModule>().Initialize(audioItemID, CardVOAudioType.AbilityProjectile);
        }
    }

    /// <summary>Goes on with its way, which follows both ends of it.</summary>
    public void Position(GlobalTransform start, GlobalTransform end)
    {
        startPointFound ??= start;

        if (!instance.Exists())
        {
            return;
        }

        if (path.Exists())
        {
            (path.StartTransform, path.EndTransform) = (start, end);
            end = path.GetTransformAtTime((float)(Time.Now - startTime));
        }

        end.ApplyToTransform(instance.Transform);
    }

    /// <summary>It has waited for long enough.</summary>
    public void Complete()
    {
        if (terminated)
        {
            return;
        }

        completed = true;
        destroyPath();

        if (instance.Exists() && instance.TryGetComponent(out Animator? animator))
        {
            animator.SetTrigger("Complete");
        }
        else if (instance.Exists())
        {
            instance.Destroy();
        }
    }

    /// <summary>Takes it away at once, also if it has yet to fly.</summary>
    public void Terminate()
    {
        terminated = true;
        destroyPath();

        if (instance.Exists())
        {
            instance.Destroy();
        }
    }

    private void destroyPath()
    {
        if (path.Exists())
        {
            path.Object.Destroy();
        }
    }
}
