namespace vrk.core.ui.space;

/// <summary>Where something lies along one axis.</summary>
public enum Align
{
    Center = 0,
    Positive = 1,
    Negative = 2,
    CenterAsymmetric = 3,
}
