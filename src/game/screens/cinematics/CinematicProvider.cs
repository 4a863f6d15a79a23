using System.Collections;
using vantrel.animation;
using vrk.core.loader;

namespace vantrel.cinematics;

/// <summary>Plays story scenes, one at a time. Each is a template whose animations belong to <see cref="CinematicAnimationContext"/>.</summary>
public sealed class CinematicProvider : Component
{
    public const string CinematicAnimationContext = "CinematicContext";

    private SceneObject? activeCinematicInstance;
    private StepTask? playing;

    /// <summary>From the moment on in which one is asked for, also while it is loaded.</summary>
    public bool IsPlayingCinematic { get; private set; }

    public void PlayCinematic(string cinematicName)
    {
        if (IsPlayingCinematic || activeCinematicInstance.Exists())
        {
            Log.Error("Trying to start a cinematic when we already have one active.");
            StopCinematic();
        }

        IsPlayingCinematic = true;
        playing = StartTask(play(cinematicName));
    }

    /// <summary>Nothing of it is left to be seen.</summary>
    public void StopCinematic()
    {
        playing?.Stop();
        playing = null;

        if (activeCinematicInstance.Exists())
        {
            activeCinematicInstance.Destroy();
        }

        activeCinematicInstance = null;
        IsPlayingCinematic = false;
    }

    private static string bundleSafe(string name) => name.ToLowerInvariant().Replace('\\', '/');

    private IEnumerator play(string name)
    {
        try
        {
            yield return load(bundleSafe($"Cinematics/{name}"));

            if (!activeCinematicInstance.Exists())
            {
                yield return load($"{name}_cinematic_prefab");
            }

            yield return new PlayContextualBlockingAnimations(CinematicAnimationContext, float.PositiveInfinity);
        }
        finally
        {
            IsPlayingCinematic = false;
        }
    }

    private IEnumerator load(string template)
    {
        var loading = Loader.LoadAndInstantiateAsync<SceneObject>(template, Transform).AsCommand();
        yield return loading;
        activeCinematicInstance = loading.Result;
    }
}
