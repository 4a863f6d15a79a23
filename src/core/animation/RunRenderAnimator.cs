using System.Collections;
using vrk.core.commands;
using vrk.core.rendering.animators;
using vrk.core.util;

namespace vrk.core.animation;

/// <summary>Waits until the clips of an effect raise the signal "Unblock", or the effect is gone. It plays by itself.</summary>
public sealed class RunRenderAnimator(RenderAnimator instance) : Command
{
    protected override IEnumerator execute()
    {
        if (!instance.Exists())
        {
            Log.Warning("Skipping run render animator, instance already destroyed.");
            return Array.Empty<object>().GetEnumerator();
        }

        return instance.GetComponentForced<AnimationSignal>().GetWaitForSignal("Unblock");
    }
}
