namespace vrk.core.ui.text.nodes;

/// <summary>
/// Computes a value from a subject and arguments, anew for each question. In an expression it stands behind them:
/// "Keywords Flying .Contains". Each use needs a function of its own.
/// </summary>
public sealed class Function(string functionName, int numArgs, Func<IValueNode, IReadOnlyList<IValueNode>, IValueNode> function)
    : IValueNode
{
    private IValueNode functionThis = new LiteralValue(null);
    private IReadOnlyList<IValueNode> args = [];

    public int NumArgs { get; } = numArgs;

    public bool IsNumeric => call().IsNumeric;

    public bool IsBoolean => call().IsBoolean;

    public bool IsNull => call().IsNull;

    public void SetArgs(IValueNode subject, IReadOnlyList<IValueNode> arguments) => (functionThis, args) = (subject, arguments);

    public float GetAsNumeric() => call().GetAsNumeric();

    public string GetAsString() => call().GetAsString();

    public IEnumerable<object?> GetAsArray() => call().GetAsArray();

    public bool GetAsBoolean() => call().GetAsBoolean();

    public bool EquateWith(IExpressionNode other) => call().EquateWith(other);

    public override string ToString() => $"{functionThis}.{functionName}({string.Join(", ", args)})";

    private IValueNode call() => function(functionThis, args);
}
