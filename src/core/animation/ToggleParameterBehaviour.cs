using vrk.engine.animation;

namespace vrk.core.animation;

/// <summary>Switches a bool of an animator on and off. It doesn't notice when others do so.</summary>
public sealed class ToggleParameterBehaviour : Component
{
    [Authored]
    private string parameterName = "ParamName";

    [Authored]
    private bool startsActive;

    /// <summary>If not set, that on the same object.</summary>
    [Authored]
    private Animator? animator;

    public bool IsActive { get; private set; }

    public void Toggle() => SetParameter(!IsActive);

    public void SetParameter(bool isActive)
    {
        IsActive = isActive;
        animator!.SetBool(parameterName, isActive);
    }

    protected override void OnCreated()
    {
        animator = animator.Exists() ? animator : this.GetComponentOrThrow<Animator>();
        SetParameter(startsActive);
    }
}
