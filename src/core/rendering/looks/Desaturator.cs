using vrk.engine.drawing;

namespace vrk.core.rendering.looks;

/// <summary>Takes the colour out of the picture on its object. Switched off, it gives back the material that was there.</summary>
public sealed class Desaturator : Component
{
    /// <summary>Its amount is how grey it makes things.</summary>
    [Authored]
    private Material grey = null!;

    private Visual picture = null!;
    private Material? before;
    private float desaturation;

    [Authored]
    public float Desaturation
    {
        get => desaturation;
        set
        {
            desaturation = value;

            if (ActiveAndEnabled)
            {
                picture.EffectAmount = value;
            }
        }
    }

    protected override void OnCreated() => picture = this.GetComponentOrThrow<Visual>();

    protected override void OnEnabled()
    {
        before = picture.Material;
        picture.Material = grey;
        picture.EffectAmount = desaturation;
    }

    protected override void OnDisabled() => picture.Material = before;
}
