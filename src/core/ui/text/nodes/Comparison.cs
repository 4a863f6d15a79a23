/*
 * Checks that both operands read as numbers before it takes their values, then leaves the decision
 * to the subclass's holds.
 */
namespace vrk.core.ui.text.nodes;

/// <summary>Compares two numbers. With anything else it is false.</summary>
public abstract class Comparison(IExpressionNode left, IExpressionNode right) : BinaryOperator(left, right)
{
    protected sealed override bool evaluate() =>
        LeftOperand is IValueNode { IsNumeric: true } left
        && RightOperand is IValueNode { IsNumeric: true } right
        && holds(left.GetAsNumeric(), right.GetAsNumeric());

    protected abstract bool holds(float left, float right);
}
