/*
 * Gives access to both operands, whatever the operator between them.
 */
namespace vrk.core.ui.text.parsing.nodes;

public interface IBinaryOperator
{
    IExpressionNode LeftOperand { get; }

    IExpressionNode RightOperand { get; }
}
