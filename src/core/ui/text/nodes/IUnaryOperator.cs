/*
 * Lets code reach the single operand without knowing the operator.
 */
namespace vrk.core.ui.text.nodes;

public interface IUnaryOperator
{
    IExpressionNode Operand { get; }
}
