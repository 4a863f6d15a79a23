namespace vrk.engine.space;

/// <summary>
/// A point that a <see cref="Curve"/> goes through, and how steeply it arrives and leaves. An infinite slope on either
/// side of a stretch holds the earlier value until the later key.
/// </summary>
public readonly record struct CurveKey(float Time, float Value, float InTangent = 0, float OutTangent = 0);
