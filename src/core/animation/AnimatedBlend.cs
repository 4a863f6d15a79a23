using System.Collections;
using vrk.engine.animation;

namespace vrk.core.animation;

/// <summary>Brings a number of the animator on its object evenly to another value.</summary>
public sealed class AnimatedBlend : Component
{
    [Authored]
    private string blendParam = "Blend";

    /// <summary>The seconds that a change by 1 takes.</summary>
    [Authored]
    private float duration = 1;

    private Animator animator = null!;
    private float blendAmount;

    /// <summary>The value to which the number goes.</summary>
    [Authored]
    public float BlendAmount
    {
        get => blendAmount;
        set
        {
            if (blendAmount != value)
            {
                blendAmount = value;

                if (animator.Exists())
                {
                    restart();
                }
            }
        }
    }

    /// <summary>Whether it is still on its way.</summary>
    public bool Blending { get; private set; }

    protected override void OnCreated() => animator = this.GetComponentOrThrow<Animator>();

    protected override void OnStarted() => restart();

    private void restart()
    {
        StopTasks();
        StartTask(blend());
    }

    private IEnumerator blend()
    {
        Blending = true;

        try
        {
            var from = animator.GetFloat(blendParam);
            var length = MathF.Abs(from - BlendAmount) * duration;

            for (var start = Time.Now; Time.Now < start + length;)
            {
                animator.SetFloat(blendParam, float.Lerp(from, BlendAmount, (float)(Time.Now - start) / length));
                yield return null;
            }

            animator.SetFloat(blendParam, BlendAmount);
        }
        finally
        {
            Blending = false;
        }
    }
}
