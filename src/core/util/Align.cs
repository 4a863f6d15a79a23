namespace vrk.core.util;

/// <summary>Where something lies along one axis.</summary>
public enum Align
{
    Center = 0,
    Positive = 1,
    Negative = 2,
    CenterAsymmetric = 3,
}
