namespace vrk.core.switchboard;

/// <summary>Has a say in whether the control on its object can be used, beside other validators.</summary>
public sealed class DisableFeatureValidator : FeatureBehaviour
{
    protected override void dirtyUpdate()
    {
    }
}
