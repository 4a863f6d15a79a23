namespace vrk.core.ui.text;

/// <summary>The signs that join the parts of an expression.</summary>
public static class Operators
{
    public static readonly IReadOnlySet<string> Arithmetic = new HashSet<string> { "+", "-", "*", "/", "^", "%" };

    public static readonly IReadOnlySet<string> Relational =
        new HashSet<string> { "=", "==", "!=", ">", "<", "<=", ">=", "&", "&&", "|", "||", "!" };

    public static readonly IReadOnlySet<string> All = new HashSet<string>(Arithmetic.Concat(Relational));

    /// <summary>The higher, the tighter it binds.</summary>
    public static int Precedence(string token) => token switch
    {
        "^" or "!" => 4,
        "*" or "/" or "%" => 3,
        "+" or "-" => 2,
        "=" or "==" or "!=" or ">" or ">=" or "<" or "<=" => 1,
        _ => 0,
    };

    public static bool LeftAssociative(string token) => token is not ("!" or "^");
}
