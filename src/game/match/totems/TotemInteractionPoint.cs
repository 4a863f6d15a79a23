namespace vantrel.match.totems;

/// <summary>A place of a totem that a gamepad can poke, while the totem lets it.</summary>
public sealed class TotemInteractionPoint : Component
{
    [Authored]
    private SceneEvent onInteraction = new();

    [Authored]
    private bool validInteractionPoint = true;

    private TotemGamepadController? parentControl;

    /// <summary>What the totem's animations call it. The name of its object, unless it has one of its own.</summary>
    [Authored]
    public string InteractionID { get; private set; } = "";

    /// <summary>How often it is chosen, compared with the totem's other places.</summary>
    [Authored]
    public float InteractionWeight { get; private set; } = 1;

    public void SetInteractionPointState(bool isValid)
    {
        validInteractionPoint = isValid;
        register();
    }

    public void TriggerInteraction() => onInteraction.Invoke();

    protected override void OnStarted()
    {
        InteractionID = InteractionID.Length > 0 ? InteractionID : Object.Name;
        parentControl = Object.GetComponentInParents<TotemGamepadController>();
        register();
    }

    private void register()
    {
        if (!parentControl.Exists())
        {
            return;
        }

        if (validInteractionPoint)
        {
            parentControl.RegisterInteractionPoint(this);
        }
        else
        {
            parentControl.UnregisterInteractionPoint(this);
        }
    }
}
