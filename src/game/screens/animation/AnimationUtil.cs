using vrk.engine.animation;

namespace vantrel.animation;

/// <summary>A clip, and which way it is played.</summary>
public sealed class AnimationWithDirection
{
    [Authored]
    public ClipPlayer? Animation;

    /// <summary>One of the clips that the animation has; the first one if it is empty.</summary>
    [Authored]
    public string Clip = "";

    [Authored]
    public bool Reverse;
}

/// <summary>Plays clips forwards and backwards.</summary>
public static class AnimationUtil
{
    public static void Play(AnimationWithDirection animation)
    {
        if (animation.Animation.Exists())
        {
            Play(animation.Animation, animation.Clip, animation.Reverse);
        }
    }

    /// <summary>The first pose shows at once.</summary>
    public static void Play(ClipPlayer animation, string clip, bool reverse)
    {
        if (animation.Play(clip.Length > 0 ? clip : null, reverse))
        {
            animation.Sample();
        }
    }

    /// <summary>Shows where a clip begins, without playing it.</summary>
    public static void Reset(ClipPlayer animation, string clip, bool reverse)
    {
        Play(animation, clip, reverse);
        animation.Stop();
    }
}
