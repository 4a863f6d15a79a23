/*
 * Reads the button's state on enabling and again in each frame, and has FourStateLooks switch on
 * the object for that state and the others off.
 */
namespace vrk.core.input.buttons;

/// <summary>Shows the button on its object by one of four objects.</summary>
public sealed class FourStateAsFourObjects : Component
{
    [Authored]
    private FourStateLooks looks = new();

    private IFourStateButton button = null!;

    protected override void OnCreated() => button = this.GetMonoInterfaceOrThrow<IFourStateButton>();

    protected override void OnEnabled() => looks.Show(button.State);

    protected override void OnFrame() => looks.Show(button.State);
}

/// <summary>An object for each state of a button.</summary>
public sealed class FourStateLooks
{
    [Authored]
    private SceneObject? up;

    [Authored]
    private SceneObject? over;

    [Authored]
    private SceneObject? down;

    [Authored]
    private SceneObject? disabled;

    /// <summary>Null shows none.</summary>
    internal void Show(ButtonStates? state)
    {
        // Each state needs its own object: one shared by up and over would go on here and off in
        // the next call while the state is Up.
        show(up, state == ButtonStates.Up);
        show(over, state == ButtonStates.Over);
        show(down, state == ButtonStates.Down);
        show(disabled, state == ButtonStates.Disabled);
    }

    private static void show(SceneObject? look, bool isShown)
    {
        // A look left unassigned is skipped, and one already right isn't set again in each frame.
        if (look.Exists() && look.ActiveSelf != isShown)
        {
            look.SetActive(isShown);
        }
    }
}
