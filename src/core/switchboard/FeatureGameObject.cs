namespace vrk.core.switchboard;

/// <summary>Activates an object while the feature is on, or while it is off.</summary>
public sealed class FeatureGameObject : FeatureBehaviour
{
    [Authored]
    private SceneObject? featureObject;

    [Authored]
    private bool EnabledWithFeature;

    /// <summary>Whether there need not be an object.</summary>
    [Authored]
    private bool failSilently;

    protected override void dirtyUpdate()
    {
        if (featureObject.Exists())
        {
            featureObject.SetActive(!Bulwarked == EnabledWithFeature);
        }
        else if (!failSilently)
        {
            throw new InvalidOperationException($"Null ref to featureObject on {this}!");
        }
    }
}
