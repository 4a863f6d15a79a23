using System.Collections;
using System.Globalization;
using vrk.core.rendering.animators;

namespace vrk.core.animation;

/// <summary>Waits until the clips of an effect raise the signal "Unblock", or the effect is gone. It plays by itself.</summary>
public sealed class RunRenderAnimator(RenderAnimator instance) : Command
{
    /// <summary>Nothing may stand still because a clip never says that it is over. In seconds.</summary>
    private const double longest = 10;

    protected override IEnumerator execute()
    {
        if (!instance.Exists())
        {
            Log.Warning("Skipping run render animator, instance already destroyed.");
            yield break;
        }

        var deadline = Time.Now + longest;

        foreach (var step in instance.GetComponentForced<AnimationSignal>().GetWaitForSignal("Unblock"))
        {
            if (Time.Now >= deadline)
            {
                Log.Error(string.Create(CultureInfo.InvariantCulture, $"The effect {instance.Name} still blocks after {longest} seconds."), instance);
                yield break;
            }

            yield return step;
        }
    }
}
