namespace vrk.core.util;

/// <summary>A number as a numerator over a denominator.</summary>
public readonly record struct Fraction(int Numerator, int Denominator)
{
    public double DecimalValue => (double)Numerator / Denominator;

    public override string ToString() => $"{Numerator}/{Denominator}";
}
