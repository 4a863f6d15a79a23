using vrk.core.binding.instantiation;

namespace vrk.core.binding;

/// <summary>Has the instantiator on its object make a copy while the value is true.</summary>
public class BooleanTriggeredInstantiatorRenderer : BooleanRenderer
{
    /// <summary>Makes the copy while the value is false instead.</summary>
    [Authored]
    private bool invert;

    private ITriggeredInstantiator instantiator = null!;
    private SceneObject? instance;

    public override void Render(bool value)
    {
        var isWanted = value != invert;

        if (isWanted && !instance.Exists())
        {
            instance = instantiator.Instantiate();
        }
        else if (!isWanted)
        {
            GameObjectUtil.Destroy(instance);
            instance = null;
        }
    }

    protected override void OnCreated() => instantiator = this.GetMonoInterfaceOrThrow<ITriggeredInstantiator>();
}
