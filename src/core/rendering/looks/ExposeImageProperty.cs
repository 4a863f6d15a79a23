using vrk.engine.drawing;

namespace vrk.core.rendering.looks;

/// <summary>Lets clips change a value of what the picture on its object is drawn through.</summary>
public sealed class ExposeImageProperty : Component
{
    private float floatValue;

    /// <summary>Its name in the shader.</summary>
    [Authored]
    private string property = "amount";

    [Authored]
    public float FloatValue
    {
        get => floatValue;
        set
        {
            if (floatValue != value)
            {
                floatValue = value;
                this.GetComponentOrThrow<Visual>().OwnMaterial.Set(property, value);
            }
        }
    }
}
