/*
 * Turns round the answer of the left operand's EquateWith, whose kind decides how they are
 * compared.
 */
namespace vrk.core.ui.text.parsing.nodes;

public sealed class NotEqual(IExpressionNode left, IExpressionNode right) : BinaryOperator(left, right)
{
    protected override string OperatorString => "!=";

    protected override bool evaluate() => !LeftOperand.EquateWith(RightOperand);
}
