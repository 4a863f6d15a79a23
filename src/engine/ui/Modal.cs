namespace vrk.engine.ui;

/// <summary>
/// Keeps the keys within its object while that is active, as with a dialog: the selection goes there, can't leave, and
/// returns to where it was. Against pointers the object needs a piece that covers what is behind. A double click that opens or
/// closes it does nothing more.
/// </summary>
public sealed class Modal : Component
{
    private SceneObject? before;

    /// <summary>What is selected when it opens; null for nothing until the player moves.</summary>
    [Authored]
    public SceneObject? First { get; set; }

    protected internal override void OnEnabled()
    {
        var events = EventSystem.Current;
        Object.Game.Ui.Modals.Add(this);
        Object.Game.Ui.ModalsChanged = Time.Unscaled;

        if (events.Exists())
        {
            before = events.Selected;
            events.Select(First);
        }
    }

    protected internal override void OnDisabled()
    {
        var events = EventSystem.Current;
        Object.Game.Ui.Modals.Remove(this);
        Object.Game.Ui.ModalsChanged = Time.Unscaled;

        if (events.Exists() && before.Exists())
        {
            events.Select(before);
        }

        before = null;
    }
}
