namespace vantrel.cards;

/// <summary>Takes the colour out of all that listens to it below its object.</summary>
public sealed class GrayscaleValue : Component
{
    private float gray;

    public SceneEvent<float> onValueChanged { get; } = new();

    /// <summary>From 0, all colour, to 1, none.</summary>
    public float Gray
    {
        get => gray;
        set
        {
            if (!FloatUtil.Approximately(gray, value))
            {
                gray = value;
                onValueChanged.Invoke(value);
            }
        }
    }

    protected override void OnDestroyed() => onValueChanged.RemoveAllListeners();
}
