using vrk.engine.animation;

namespace vantrel.animation;

/// <summary>Keeps a bool of the animator on its object on while an attribute of its data is true.</summary>
public sealed class AnimateBoolWithAttribute : AttributeRenderer
{
    [Authored]
    private string propertyName = "BoolProperty";

    protected override void Render(object? attrValue) => this.GetComponentOrThrow<Animator>().SetBool(propertyName, attrValue is true);
}
