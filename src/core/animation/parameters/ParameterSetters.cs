using vrk.engine.animation;

namespace vrk.core.animation.parameters;

/// <summary>
/// The base of what keeps one parameter of an animator in line with something else. Where the animator has none of that name, nothing happens.
/// </summary>
public abstract class ParameterSetter : Component
{
    [Authored]
    private string parameterName;

    /// <summary>If not set, that on the same object.</summary>
    [Authored]
    private Animator? animator;

    private int hash;

    protected ParameterSetter(string parameterName) => this.parameterName = parameterName;

    /// <summary>Null if it has no such parameter.</summary>
    protected Animator? target
    {
        get
        {
            if (!animator.Exists())
            {
                animator = this.GetComponentOrThrow<Animator>();
            }

            hash = hash == 0 ? Animator.HashOf(parameterName) : hash;
            return animator.HasParameter(hash) ? animator : null;
        }
    }

    protected void set(bool value)
    {
        if (target is var found && found.Exists() && found.GetBool(hash) != value)
        {
            found.SetBool(hash, value);
        }
    }

    protected void set(float value)
    {
        if (target is var found && found.Exists())
        {
            found.SetFloat(hash, value);
        }
    }

    /// <summary>Turns a bool over.</summary>
    protected void toggle()
    {
        if (target is var found && found.Exists())
        {
            found.SetBool(hash, !found.GetBool(hash));
        }
    }

    protected void trigger()
    {
        if (target is var found && found.Exists())
        {
            found.SetTrigger(hash);
        }
    }
}

/// <summary>Sets a number of an animator when this object is about to run its first frame.</summary>
public sealed class SetAnimationFloatOnStart() : ParameterSetter("floatName")
{
    [Authored]
    private float newValue = 1;

    protected override void OnStarted() => set(newValue);
}

/// <summary>Sets a bool of an animator when this object appears.</summary>
public sealed class SetAnimatorBoolOnEnable() : ParameterSetter("")
{
    [Authored]
    private bool valueToSet;

    protected override void OnEnabled() => set(valueToSet);
}

/// <summary>Sets a bool of an animator when this object goes.</summary>
public sealed class SetAnimatorBoolOnDisable() : ParameterSetter("")
{
    [Authored]
    private bool valueToSet;

    protected override void OnDisabled() => set(valueToSet);
}

/// <summary>Pulls a trigger of its animator as the object comes.</summary>
public sealed class TriggerOnAwake() : ParameterSetter("")
{
    protected override void OnCreated() => trigger();
}

/// <summary>Lets events that carry a value hand it to a parameter of an animator.</summary>
public sealed class TriggerOnEvent() : ParameterSetter("")
{
    public void SetTrigger() => trigger();

    /// <param name="value">"true", in any letters; everything else is false.</param>
    public void SetBool(string value) => set(value.Equals("true", StringComparison.OrdinalIgnoreCase));

    public void SetInt(int value) => set((float)value);

    public void SetFloat(float value) => set(value);
}

/// <summary>Gives a number another value by chance from time to time, so that not everybody does the same.</summary>
public sealed class DiceRoll() : ParameterSetter("Random")
{
    /// <summary>In seconds; 0 for each frame.</summary>
    [Authored]
    private float interval;

    /// <summary>The highest value.</summary>
    [Authored]
    private float multiplier = 1;

    private double next;

    protected override void OnFrame()
    {
        if (Time.Now >= next)
        {
            next = Time.Now + interval;
            set(Random.Shared.NextSingle() * multiplier);
        }
    }
}
