/*
 * Divides as floats, so a zero divisor gives an infinity or NaN, not an exception.
 */
namespace vrk.core.ui.text.nodes;

public sealed class Divide(IExpressionNode left, IExpressionNode right) : ArithmeticOperator(left, right)
{
    protected override string OperatorString => "/";

    protected override float calculate(float left, float right) => left / right;
}
