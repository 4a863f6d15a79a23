using vrk.engine.drawing;

namespace vantrel.cards;

/// <summary>Gives a card's face the grey and the tint that its template is told to show.</summary>
public sealed class CardShade : Component
{
    [Authored]
    private Still face = null!;

    /// <summary>Its effect takes the grey as its amount and the tint as its colour.</summary>
    [Authored]
    private Material material = null!;

    [Authored]
    private GrayscaleValue gray = null!;

    [Authored]
    private TintValue tint = null!;

    private Material? own;

    protected override void OnCreated()
    {
        gray.onValueChanged.AddListener(_ => shade());
        tint.onValueChanged.AddListener(_ => shade());
        shade();
    }

    private void shade()
    {
        // Most cards need no effect, and drawing one takes time.
        if (gray.Gray == 0 && tint.Tint == default)
        {
            face.Material = null;
            return;
        }

        if (!own.Exists())
        {
            face.Material = material;
            own = face.OwnMaterial;
        }

        own.Amount = gray.Gray;
        own.Color = tint.Tint;
        face.Material = own;
    }
}
