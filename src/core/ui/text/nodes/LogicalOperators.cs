/*
 * Builds the nodes of an expression that answer true or false. GetAsBoolean on a node with two
 * operands runs its subclass's evaluate, which asks the operands in turn, so a question travels
 * down the tree and is answered afresh each time. Equality is left to the left operand's
 * EquateWith, while the ordering operators go through Comparison, which calls holds. The nodes
 * keep nothing but their operands.
 */
namespace vrk.core.ui.text.nodes;

public interface IUnaryOperator
{
    IExpressionNode Operand { get; }
}

public interface IBinaryOperator
{
    IExpressionNode LeftOperand { get; }

    IExpressionNode RightOperand { get; }
}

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
    /// Reached when an operator is the left side of Equal or NotEqual. Both sides are reduced to
    /// truths, so (2 &gt; 1) equates with a literal 5.
    /// </summary>
    protected virtual bool compareWith(IExpressionNode other) => evaluate() == other.GetAsBoolean();
}

public sealed class Not(IExpressionNode operand) : IExpressionNode, IUnaryOperator
{
    public IExpressionNode Operand { get; } = operand;

    public bool GetAsBoolean() => !Operand.GetAsBoolean();

    /// <summary>
    /// Compares the inverted truth, not the operand's: !false equates with a literal true.
    /// </summary>
    public bool EquateWith(IExpressionNode other) => GetAsBoolean() == other.GetAsBoolean();

    public override string ToString() => $"!{Operand}";
}

public sealed class And(IExpressionNode left, IExpressionNode right) : BinaryOperator(left, right)
{
    protected override string OperatorString => "&&";

    /// <summary>
    /// The right operand is asked only when the left is true; a function there doesn't run
    /// otherwise.
    /// </summary>
    protected override bool evaluate() => LeftOperand.GetAsBoolean() && RightOperand.GetAsBoolean();
}

public sealed class Or(IExpressionNode left, IExpressionNode right) : BinaryOperator(left, right)
{
    protected override string OperatorString => "||";

    /// <summary>
    /// The right operand is asked only when the left is false.
    /// </summary>
    protected override bool evaluate() => LeftOperand.GetAsBoolean() || RightOperand.GetAsBoolean();
}

public sealed class Equal(IExpressionNode left, IExpressionNode right) : BinaryOperator(left, right)
{
    protected override string OperatorString => "==";

    /// <summary>
    /// The order of operands can matter: a literal 5 on the left of (2 &gt; 1) gives false, since a
    /// Value equates only with an IValueNode. Swapped, both sides are compared as truths and it
    /// gives true.
    /// </summary>
    protected override bool evaluate() => LeftOperand.EquateWith(RightOperand);
}

public sealed class NotEqual(IExpressionNode left, IExpressionNode right) : BinaryOperator(left, right)
{
    protected override string OperatorString => "!=";

    /// <summary>
    /// Operands that can't be compared count as unequal, since their EquateWith gives false.
    /// </summary>
    protected override bool evaluate() => !LeftOperand.EquateWith(RightOperand);
}

/// <summary>Compares two numbers. With anything else it is false.</summary>
public abstract class Comparison(IExpressionNode left, IExpressionNode right) : BinaryOperator(left, right)
{
    /// <summary>
    /// IsNumeric has to be checked first, because GetAsNumeric on a Value throws for text that is
    /// no number.
    /// </summary>
    protected sealed override bool evaluate() =>
        LeftOperand is IValueNode { IsNumeric: true } left
        && RightOperand is IValueNode { IsNumeric: true } right
        && holds(left.GetAsNumeric(), right.GetAsNumeric());

    protected abstract bool holds(float left, float right);
}

public sealed class LessThan(IExpressionNode left, IExpressionNode right) : Comparison(left, right)
{
    protected override string OperatorString => "<";

    protected override bool holds(float left, float right) => left < right;
}

public sealed class LessThanOrEqual(IExpressionNode left, IExpressionNode right) : Comparison(left, right)
{
    protected override string OperatorString => "<=";

    /// <summary>
    /// This is not the negation of GreaterThan: with "abc" on one side, both are false.
    /// </summary>
    protected override bool holds(float left, float right) => left <= right;
}

public sealed class GreaterThan(IExpressionNode left, IExpressionNode right) : Comparison(left, right)
{
    protected override string OperatorString => ">";

    protected override bool holds(float left, float right) => left > right;
}

public sealed class GreaterThanOrEqual(IExpressionNode left, IExpressionNode right) : Comparison(left, right)
{
    protected override string OperatorString => ">=";

    protected override bool holds(float left, float right) => left >= right;
}
