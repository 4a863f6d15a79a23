using System.Globalization;
using vantrel.animation;

namespace vantrel.match.effects;

/// <summary>What code keeps of an effect that it began, in order to wait for it. Whoever waits asks once per frame.</summary>
public sealed class EffectObject
{
    /// <summary>A match must not stand still because an effect never says that it is over.</summary>
    private const double longestBlocking = 10;

    private readonly UnblockAfter? unblock;
    private readonly BlockingAnimation? blockingAnimation;
    private readonly HideAt? hide;
    private readonly double deadline = Time.Now + longestBlocking;
    private bool gaveUp;

    /// <param name="gameObject">The effect; null for one of which nothing is seen.</param>
    public EffectObject(SceneObject? gameObject)
    {
        Object = gameObject;

        if (gameObject.Exists())
        {
            unblock = gameObject.GetComponent<UnblockAfter>();
            blockingAnimation = gameObject.GetComponent<BlockingAnimation>();
            hide = gameObject.GetComponent<HideAt>();
        }
    }

    public SceneObject? Object { get; }

    /// <summary>Whether it is gone.</summary>
    public bool Complete => !Object.Exists();

    /// <summary>Whether the match waits for it.</summary>
    public bool Blocking
    {
        get
        {
            if (gaveUp || Complete || !blocks)
            {
                return false;
            }

            if (Time.Now >= deadline)
            {
                gaveUp = true;
                Log.Error(string.Create(CultureInfo.InvariantCulture, $"The effect {Object!.Name} still blocks after {longestBlocking} seconds."), Object);
            }

            return !gaveUp;
        }
    }

    /// <summary>Whether it no longer says if its target is seen: that has gone to another place.</summary>
    public bool HasReleasedTarget { get; set; }

    /// <summary>Whether it wants its target hidden.</summary>
    public bool Hidden => hide.Exists() && hide.Hidden;

    private bool blocks => unblock.Exists() ? unblock.Blocking : blockingAnimation.Exists() && blockingAnimation.Blocking;

    public void Destroy()
    {
        if (Object.Exists())
        {
            Object.Destroy();
        }
    }
}
