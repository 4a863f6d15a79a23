namespace vrk.core.binding;

/// <summary>Switches its object off as soon as it is created, for what is in sight only while it is edited.</summary>
public class DeactivateOnAwake : Component
{
    protected override void OnCreated() => SetActive(false);
}
