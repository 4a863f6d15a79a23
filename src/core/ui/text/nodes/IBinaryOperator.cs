/*
 * Lets code reach both operands without knowing which operator joins them.
 */
namespace vrk.core.ui.text.nodes;

public interface IBinaryOperator
{
    IExpressionNode LeftOperand { get; }

    IExpressionNode RightOperand { get; }
}
