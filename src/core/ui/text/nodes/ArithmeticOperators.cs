using System.Globalization;

namespace vrk.core.ui.text.nodes;

/// <summary>Calculates with two numbers. Anything else as an operand is an error.</summary>
public abstract class ArithmeticOperator(IExpressionNode left, IExpressionNode right) : BinaryOperator(left, right), IValueNode
{
    private readonly IValueNode leftValue = numeric(left);
    private readonly IValueNode rightValue = numeric(right);

    public bool IsNumeric => true;

    public bool IsBoolean => false;

    public bool IsNull => false;

    public float GetAsNumeric() => calculate(leftValue.GetAsNumeric(), rightValue.GetAsNumeric());

    public string GetAsString() => GetAsNumeric().ToString("G7", CultureInfo.InvariantCulture);

    public IEnumerable<object?> GetAsArray() => [GetAsString()];

    protected abstract float calculate(float left, float right);

    protected sealed override bool evaluate() => true;

    protected sealed override bool compareWith(IExpressionNode other) => other is IValueNode { IsNumeric: true } number
        ? FloatUtil.Approximately(GetAsNumeric(), number.GetAsNumeric())
        : base.compareWith(other);

    private static IValueNode numeric(IExpressionNode operand) => operand is IValueNode { IsNumeric: true } number
        ? number
        : throw new InvalidOperationException($"Expression '{operand}' is not numeric!");
}

public sealed class Add(IExpressionNode left, IExpressionNode right) : ArithmeticOperator(left, right)
{
    protected override string OperatorString => "+";

    protected override float calculate(float left, float right) => left + right;
}

public sealed class Subtract(IExpressionNode left, IExpressionNode right) : ArithmeticOperator(left, right)
{
    protected override string OperatorString => "-";

    protected override float calculate(float left, float right) => left - right;
}

public sealed class Multiply(IExpressionNode left, IExpressionNode right) : ArithmeticOperator(left, right)
{
    protected override string OperatorString => "*";

    protected override float calculate(float left, float right) => left * right;
}

public sealed class Divide(IExpressionNode left, IExpressionNode right) : ArithmeticOperator(left, right)
{
    protected override string OperatorString => "/";

    protected override float calculate(float left, float right) => left / right;
}

public sealed class Modulo(IExpressionNode left, IExpressionNode right) : ArithmeticOperator(left, right)
{
    protected override string OperatorString => "%";

    protected override float calculate(float left, float right) => left % right;
}

public sealed class Exponentiate(IExpressionNode left, IExpressionNode right) : ArithmeticOperator(left, right)
{
    protected override string OperatorString => "^";

    protected override float calculate(float left, float right) => MathF.Pow(left, right);
}
