namespace vrk.engine.drawing;

/// <summary>Fades an object with all below it, and can take it out of the player's reach.</summary>
public sealed class Group : Component
{
    private float opacity = 1;
    private bool interactable = true;

    /// <summary>0 to 1; multiplies with that of groups above.</summary>
    [Authored]
    public float Opacity
    {
        get => opacity;
        set
        {
            if (opacity != value)
            {
                opacity = value;
                changed();
            }
        }
    }

    /// <summary>Whether the controls below can be used.</summary>
    [Authored]
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable != value)
            {
                interactable = value;
                Owner?.Game.Ui.ChangeReach();
            }
        }
    }

    /// <summary>Whether pointers meet what is below, or pass through it.</summary>
    [Authored]
    public bool BlocksPointer { get; set; } = true;

    internal override void Switched(bool on)
    {
        (Object.Look ??= new Look()).Switch(this, on);
        Object.Game.Ui.ChangeReach();
        changed();
    }

    private void changed()
    {
        if (Owner is { ActiveInHierarchy: true } owner)
        {
            owner.Game.Drawing.Changed(Transform);
        }
    }
}
