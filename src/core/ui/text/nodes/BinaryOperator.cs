/*
 * Keeps two operands and leaves the truth to the subclass's evaluate, which runs on each
 * GetAsBoolean or EquateWith.
 */
namespace vrk.core.ui.text.nodes;

public abstract class BinaryOperator(IExpressionNode left, IExpressionNode right) : IExpressionNode, IBinaryOperator
{
    public IExpressionNode LeftOperand { get; } = left;

    public IExpressionNode RightOperand { get; } = right;

    protected abstract string OperatorString { get; }

    public bool GetAsBoolean() => evaluate();

    public bool EquateWith(IExpressionNode other) => compareWith(other);

    public override string ToString() => $"({LeftOperand} {OperatorString} {RightOperand})";

    protected abstract bool evaluate();

    /// <summary>
    /// Compares truths only: (2 &gt; 1) equates with a literal 5, since both count as true.
    /// </summary>
    protected virtual bool compareWith(IExpressionNode other) => evaluate() == other.GetAsBoolean();
}
