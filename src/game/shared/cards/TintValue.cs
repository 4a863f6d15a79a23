namespace vantrel.cards;

/// <summary>Adds light of one colour to all that listens to it below its object.</summary>
public sealed class TintValue : Component
{
    private Color tint;

    public SceneEvent<Color> onValueChanged { get; } = new();

    /// <summary>All zero adds nothing. Another alpha alone is no change.</summary>
    public Color Tint
    {
        get => tint;
        set
        {
            if (!new Vector3(tint.R, tint.G, tint.B).Approximately(new Vector3(value.R, value.G, value.B)))
            {
                tint = value;
                onValueChanged.Invoke(value);
            }
        }
    }

    protected override void OnDestroyed() => onValueChanged.RemoveAllListeners();
}
