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
