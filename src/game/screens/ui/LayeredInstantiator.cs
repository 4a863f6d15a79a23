namespace vantrel.ui;

/// <summary>Copies its template as soon as it is created, to the layer of its own object.</summary>
public class LayeredInstantiator : TriggeredInstantiator
{
    protected override void OnCreated() => Instantiate();

    protected override void configureInstance(SceneObject? created)
    {
        base.configureInstance(created);

        if (created.Exists())
        {
            created.SetLayerRecursively(Object.Layer);
        }
    }
}
