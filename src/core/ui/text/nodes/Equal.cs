/*
 * Lets the left operand decide equality, so its kind picks the comparison.
 */
namespace vrk.core.ui.text.nodes;

public sealed class Equal(IExpressionNode left, IExpressionNode right) : BinaryOperator(left, right)
{
    protected override string OperatorString => "==";

    protected override bool evaluate() => LeftOperand.EquateWith(RightOperand);
}
