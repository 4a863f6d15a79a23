using vrk.engine.drawing;

namespace vantrel.cards;

/// <summary>Gives a card's face the grey and the tint that its template is told to show.</summary>
public sealed class CardShade : Component
{
    [Authored]
    private Still[] faces = [];

    [Authored]
    private GrayscaleValue gray = null!;

    [Authored]
    private TintValue tint = null!;

    protected override void OnCreated()
    {
        gray.onValueChanged.AddListener(shadeGray);
        tint.onValueChanged.AddListener(shadeTint);
        shadeGray(gray.Gray);
        shadeTint(tint.Tint);
    }

    private void shadeGray(float value) => Array.ForEach(faces, face => face.Gray = value);

    private void shadeTint(Color value) => Array.ForEach(faces, face => face.Shine = value);
}
