/*
 * Asks the right operand only when the left is false, so order affects what runs.
 */
namespace vrk.core.ui.text.nodes;

public sealed class Or(IExpressionNode left, IExpressionNode right) : BinaryOperator(left, right)
{
    protected override string OperatorString => "||";

    protected override bool evaluate() => LeftOperand.GetAsBoolean() || RightOperand.GetAsBoolean();
}
