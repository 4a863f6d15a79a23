namespace vrk.core.binding;

/// <summary>Copies its template as soon as it is created.</summary>
public class Instantiator : TriggeredInstantiator
{
    protected override void OnCreated() => Instantiate();
}
