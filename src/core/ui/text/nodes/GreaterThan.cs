/*
 * Supplies the strict test to Comparison: 3 > 2 holds, 2 > 2 doesn't.
 */
namespace vrk.core.ui.text.nodes;

public sealed class GreaterThan(IExpressionNode left, IExpressionNode right) : Comparison(left, right)
{
    protected override string OperatorString => ">";

    protected override bool holds(float left, float right) => left > right;
}
