using vrk.engine.ui;

namespace vrk.core.ui;

/// <summary>Lets the control on its object be used while the validators beside it agree. Those that are switched off have no say.</summary>
public sealed class SelectableValidator : Component
{
    private readonly List<ISelectableValidator> validators = [];

    [Authored]
    private ActiveType type = ActiveType.All;

    private Selectable selectable = null!;

    public enum ActiveType
    {
        Any = 0,
        All = 1,
    }

    protected override void OnStarted()
    {
        Object.GetComponents(validators);
        selectable = this.GetComponentOrThrow<Selectable>();
        validate();
    }

    protected override void OnFrame() => validate();

    private void validate() => selectable.Interactable = type == ActiveType.All ? !anySays(false) : anySays(true);

    private bool anySays(bool answer)
    {
        foreach (var validator in validators)
        {
            if (validator.enabled && validator.Validate == answer)
            {
                return true;
            }
        }

        return false;
    }
}
