using vrk.core.pooling;

namespace vrk.core.ui.text;

/// <summary>Orders an expression so that each operator comes behind its operands, by the shunting-yard method.</summary>
public static class InfixToPostfix
{
    public static void Convert(IEnumerable<string> tokens, Queue<string> output)
    {
        var operators = StaticPool<Stack<string>>.Get();

        try
        {
            convert(tokens, output, operators);
        }
        finally
        {
            operators.Clear();
            StaticPool<Stack<string>>.Release(operators);
        }
    }

    private static void convert(IEnumerable<string> tokens, Queue<string> output, Stack<string> operators)
    {
        foreach (var token in tokens)
        {
            switch (token)
            {
                case "(":
                    operators.Push(token);
                    break;
                case ")":
                    popToParenthesis(output, operators);
                    operators.Pop();
                    break;
                case ",":
                    popToParenthesis(output, operators);
                    break;
                default:
                    if (!Operators.All.Contains(token))
                    {
                        output.Enqueue(token);
                        break;
                    }

                    while (operators.TryPeek(out var top) && top != "(" && bindsFirst(top, token))
                    {
                        output.Enqueue(operators.Pop());
                    }

                    operators.Push(token);
                    break;
            }
        }

        while (operators.TryPop(out var rest))
        {
            output.Enqueue(rest == "(" ? throw new ParseException("Mismatched Parentheses!") : rest);
        }
    }

    private static bool bindsFirst(string top, string token) => Operators.LeftAssociative(token)
        ? Operators.Precedence(top) >= Operators.Precedence(token)
        : Operators.Precedence(top) > Operators.Precedence(token);

    private static void popToParenthesis(Queue<string> output, Stack<string> operators)
    {
        while (true)
        {
            if (!operators.TryPeek(out var top))
            {
                throw new ParseException(
                    "Mismatched Parentheses! There were more close parentheses than open parentheses.");
            }

            if (top == "(")
            {
                return;
            }

            output.Enqueue(operators.Pop());
        }
    }
}
