namespace vrk.core.binding.instantiation;

/// <summary>Has a copy of its template while it is enabled, a new one each time.</summary>
public class InstantiateOnEnable : TriggeredInstantiator
{
    protected override void OnEnabled() => Instantiate();

    protected override void OnDisabled() => DropInstance();
}
