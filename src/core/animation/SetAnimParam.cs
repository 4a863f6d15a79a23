/*
 * Passes what an event asks for to one named parameter of a group of animators. OnEnabled gathers
 * those that exist into one list, and the event methods walk that list, so an event that comes
 * before the first enabling changes nothing. The list is rebuilt at each enabling and stays as it
 * is in between.
 */
using vrk.engine.animation;

namespace vrk.core.animation;

/// <summary>Lets events in content files set one parameter of some animators.</summary>
public sealed class SetAnimParam : Component
{
    private readonly List<Animator> animators = [];

    /// <summary>If not set, that on the same object.</summary>
    [Authored]
    private Animator? animator;

    [Authored]
    private Animator?[] moreAnimators = [];

    [Authored]
    private string paramName = "";

    public void Event_SetBoolValue(bool value)
    {
        foreach (var target in animators)
        {
            target.SetBool(paramName, value);
        }
    }

    public void Event_SetBoolTrue() => Event_SetBoolValue(true);

    public void Event_SetBoolFalse() => Event_SetBoolValue(false);

    /// <summary>Turns each animator's own value over.</summary>
    public void Event_ToggleBoolValue()
    {
        foreach (var target in animators)
        {
            target.SetBool(paramName, !target.GetBool(paramName));
        }
    }

    public void Event_SetTrigger()
    {
        foreach (var target in animators)
        {
            target.SetTrigger(paramName);
        }
    }

    public void Event_ResetTrigger()
    {
        foreach (var target in animators)
        {
            target.ResetTrigger(paramName);
        }
    }

    public void Event_SetFloatValue(float value)
    {
        foreach (var target in animators)
        {
            target.SetFloat(paramName, value);
        }
    }

    public void Event_SetIntValue(int value)
    {
        foreach (var target in animators)
        {
            target.SetInteger(paramName, value);
        }
    }

    protected override void OnEnabled()
    {
        animator = animator.Exists() ? animator : GetComponent<Animator>();
        // Without this, a second enabling would add the animators again, and a toggle would then
        // turn each of them over twice and change nothing.
        animators.Clear();

        foreach (var target in (ReadOnlySpan<Animator?>)[animator, .. moreAnimators])
        {
            if (target.Exists())
            {
                animators.Add(target);
            }
        }

        // A full list has one entry more than moreAnimators. With two of those, three found is
        // complete, while two or fewer gives the warning; those found are used all the same.
        if (animators.Count <= moreAnimators.Length)
        {
            Log.Warning($"Null animator references in {Name}", this);
        }
    }
}
