namespace vrk.engine.drawing;

/// <summary>A parameter of an effect as a file gives it: a number, two, a colour or a picture.</summary>
public sealed class EffectValue
{
    [Authored]
    private string name = "";

    [Authored]
    private float? number;

    [Authored]
    private Vector2? point;

    [Authored]
    private Color? color;

    [Authored]
    private Picture? picture;

    internal void GiveTo(Material material)
    {
        if (number is { } one)
        {
            material.Set(name, one);
        }
        else if (point is { } two)
        {
            material.Set(name, two);
        }
        else if (color is { } shade)
        {
            material.Set(name, shade);
        }
        else
        {
            material.Set(name, picture);
        }
    }
}
