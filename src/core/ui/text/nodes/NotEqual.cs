/*
 * Negates the left operand's EquateWith, so values that can't be compared count as unequal.
 */
namespace vrk.core.ui.text.nodes;

public sealed class NotEqual(IExpressionNode left, IExpressionNode right) : BinaryOperator(left, right)
{
    protected override string OperatorString => "!=";

    protected override bool evaluate() => !LeftOperand.EquateWith(RightOperand);
}
