namespace vrk.core.util;

public readonly record struct Fraction(int Numerator, int Denominator)
{
    public double DecimalValue => (double)Numerator / Denominator;

    public override string ToString() => $"{Numerator}/{Denominator}";
}
