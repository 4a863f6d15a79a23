namespace vrk.core.util;

/// <summary>Finds simple fractions for decimal numbers, such as 1/3 for 0.33.</summary>
public static class Fractions
{
    private const double defaultTolerance = 0.01;

    /// <summary>A simple fraction that is not below the value, and above it by no more than the tolerance.</summary>
    /// <param name="value">Zero or more.</param>
    /// <param name="tolerance">More than zero.</param>
    public static Fraction AsFraction(double value, double tolerance = defaultTolerance) => SternBrocotSearch(value, tolerance);

    /// <inheritdoc cref="AsFraction"/>
    public static Fraction SternBrocotSearch(double value, double tolerance)
    {
        if (!double.IsFinite(value))
        {
            throw new ArgumentException("Value was not a rational finite number!", nameof(value));
        }

        // The search would never end for these.
        if (value is < 0 or > int.MaxValue)
        {
            throw new ArgumentOutOfRangeException(nameof(value), value, "Must be zero or more, and fit into an integer.");
        }

        if (!(tolerance > 0))
        {
            throw new ArgumentOutOfRangeException(nameof(tolerance), tolerance, "Must be greater than zero.");
        }

        // All whole numbers below the value would become the lower bound, one after another.
        var (lowerNumerator, lowerDenominator) = ((int)Math.Max(0, Math.Ceiling(value) - 1), 1);
        var (upperNumerator, upperDenominator) = (1, 0);

        while (true)
        {
            var numerator = checked(lowerNumerator + upperNumerator);
            var denominator = checked(lowerDenominator + upperDenominator);
            var mediant = (double)numerator / denominator;

            if (mediant < value)
            {
                (lowerNumerator, lowerDenominator) = (numerator, denominator);
            }
            else if (mediant - value <= tolerance)
            {
                return new Fraction(numerator, denominator);
            }
            else
            {
                (upperNumerator, upperDenominator) = (numerator, denominator);
            }
        }
    }
}
