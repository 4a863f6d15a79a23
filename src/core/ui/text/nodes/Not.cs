/*
 * Inverts its operand's truth each time it is asked. EquateWith compares the inverted truth, so
 * !false equates with true.
 */
namespace vrk.core.ui.text.nodes;

public sealed class Not(IExpressionNode operand) : IExpressionNode, IUnaryOperator
{
    public IExpressionNode Operand { get; } = operand;

    public bool GetAsBoolean() => !Operand.GetAsBoolean();

    public bool EquateWith(IExpressionNode other) => GetAsBoolean() == other.GetAsBoolean();

    public override string ToString() => $"!{Operand}";
}
