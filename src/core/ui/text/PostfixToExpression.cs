using vrk.core.pooling;
using vrk.core.ui.text.nodes;

namespace vrk.core.ui.text;

/// <summary>Builds the tree of an expression whose operators come behind their operands.</summary>
public static class PostfixToExpression
{
    private const string tooFewOperands = "Binary operator had too few operands!";

    /// <param name="queue">The expression. It stays as it is.</param>
    /// <param name="symbolLookup">Gives the value of everything that is no operator.</param>
    public static IExpressionNode Convert(Queue<string> queue, Func<string, IValueNode> symbolLookup)
    {
        var nodes = StaticPool<Stack<IExpressionNode>>.Get();

        try
        {
            foreach (var token in queue)
            {
                nodes.Push(Operators.All.Contains(token) ? join(token, nodes) : look(token, nodes, symbolLookup));
            }

            return nodes.Count == 1 ? nodes.Pop() : throw new ParseException("Failed to parse expression!");
        }
        finally
        {
            nodes.Clear();
            StaticPool<Stack<IExpressionNode>>.Release(nodes);
        }
    }

    private static IValueNode look(string token, Stack<IExpressionNode> nodes, Func<string, IValueNode> symbolLookup)
    {
        var node = symbolLookup(token);

        if (node is Function function)
        {
            var arguments = new IValueNode[function.NumArgs];

            for (var i = arguments.Length - 1; i >= 0; i--)
            {
                arguments[i] = popValue(nodes);
            }

            function.SetArgs(popValue(nodes), arguments);
        }

        return node;
    }

    private static IExpressionNode join(string token, Stack<IExpressionNode> nodes)
    {
        if (token == "!")
        {
            return new Not(nodes.TryPop(out var operand) ? operand : throw new ParseException("Unary operator had no operand!"));
        }

        var right = pop(nodes);
        var left = pop(nodes);

        return token switch
        {
            "+" => new Add(left, right),
            "-" => new Subtract(left, right),
            "*" => new Multiply(left, right),
            "/" => new Divide(left, right),
            "%" => new Modulo(left, right),
            "^" => new Exponentiate(left, right),
            "=" or "==" => new Equal(left, right),
            "!=" => new NotEqual(left, right),
            ">" => new GreaterThan(left, right),
            ">=" => new GreaterThanOrEqual(left, right),
            "<" => new LessThan(left, right),
            "<=" => new LessThanOrEqual(left, right),
            "&" or "&&" => new And(left, right),
            "|" or "||" => new Or(left, right),
            _ => throw new ParseException($"Unsupported operator: {token}"),
        };
    }

    private static IExpressionNode pop(Stack<IExpressionNode> nodes) =>
        nodes.TryPop(out var node) ? node : throw new ParseException(tooFewOperands);

    private static IValueNode popValue(Stack<IExpressionNode> nodes) => pop(nodes) is var node && node is IValueNode value
        ? value
        : throw new ParseException($"Expression '{node}' has no value!");
}
