namespace vrk.core.input.buttons;

/// <summary>Shows the toggle on its object by one of four objects while it is on, and by one of four others while it is off.</summary>
public sealed class ToggleAsEightObjects : Component
{
    [Authored]
    private FourStateLooks selected = new();

    [Authored]
    private FourStateLooks unselected = new();

    private FourStateToggleButton button = null!;

    protected override void OnCreated() => button = this.GetComponentOrThrow<FourStateToggleButton>();

    protected override void OnEnabled() => show();

    protected override void OnFrame() => show();

    private void show()
    {
        unselected.Show(button.Selected ? null : button.State);
        selected.Show(button.Selected ? button.State : null);
    }
}
