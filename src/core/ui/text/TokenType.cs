namespace vrk.core.ui.text;

public enum TokenType
{
    /// <summary>Shown as it is.</summary>
    String = 0,

    /// <summary>What stands between two brackets.</summary>
    Expression = 1,
}
