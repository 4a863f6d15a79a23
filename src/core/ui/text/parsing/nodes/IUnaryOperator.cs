/*
 * Gives access to the one operand, whatever is done to it.
 */
namespace vrk.core.ui.text.parsing.nodes;

public interface IUnaryOperator
{
    IExpressionNode Operand { get; }
}
