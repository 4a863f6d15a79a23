/*
 * Checks the three steps from a written expression to its value: the tokenizer splits it,
 * InfixToPostfix orders the tokens in a queue, and PostfixToExpression builds a tree of nodes from
 * it. The look method stands in for the lookup of attributes and gives the names used here fixed
 * values.
 */
using vrk.core.ui.text;
using vrk.core.ui.text.nodes;

namespace vrk.core.tests.ui.text;

public sealed class ExpressionTests
{
    /// <summary>
    /// Powers group from the right, 2 ^ (3 ^ 2) = 512, and differences from the left, (10 - 4) - 3
    /// = 3. A leading minus is taken as an operator between two operands, so "-5" fails.
    /// </summary>
    [Theory]
    [InlineData("1 + 2 * 3", "7")]
    [InlineData("(1 + 2) * 3", "9")]
    [InlineData("2 ^ 3 ^ 2", "512")]
    [InlineData("10 - 4 - 3", "3")]
    [InlineData("5 / 2", "2.5")]
    [InlineData("-5 % 3", null, "Binary operator had too few operands!")]
    [InlineData("(1 + 2", null, "Mismatched Parentheses!")]
    [InlineData("1 + 2)", null, "Mismatched Parentheses! There were more close parentheses than open parentheses.")]
    [InlineData("1 2", null, "Failed to parse expression!")]
    [InlineData("", null, "Failed to parse expression!")]
    [InlineData("!", null, "Unary operator had no operand!")]
    [InlineData("word + 1", null, "Expression 'word' is not numeric!")]
    [InlineData("(1 > 2) + 1", null, "Expression '(1 > 2)' is not numeric!")]
    public void Numbers_AreCalculated(string expression, string? result, string? error = null)
    {
        // Parsing is part of the call, so errors from building the tree and from evaluating it are
        // both caught below.
        string calculate() => ((IValueNode)parse(expression)).GetAsString();

        if (error is null)
        {
            Assert.Equal(result, calculate());
        }
        else
        {
            Assert.Equal(error, Assert.ThrowsAny<Exception>(calculate).Message);
        }
    }

    /// <summary>
    /// A value that is neither missing nor false counts as true, even 0. Text that is no number
    /// makes a comparison false instead of failing, and text is compared by case. Functions stand
    /// after their operands.
    /// </summary>
    [Theory]
    [InlineData("three > 2 && 1 < 2", true)]
    [InlineData("1 + 1 = 2 & three == 3.0", true)]
    [InlineData("three != 3 | word", true)]
    [InlineData("0", true)]
    [InlineData("nothing", false)]
    [InlineData("no", false)]
    [InlineData("! no = yes", true)]
    [InlineData("!(yes && no)", true)]
    [InlineData("word > 1", false)]
    [InlineData("abc = ABC", false)]
    [InlineData("nothing = no", false)]
    [InlineData("Tags Fire .Contains", true)]
    [InlineData("Tags Earth .Contains || Tags Water .Contains && yes", true)]
    public void Conditions_Hold(string expression, bool holds) => Assert.Equal(holds, parse(expression).GetAsBoolean());

    /// <summary>
    /// The parentheses show the precedence: product, sum, comparison, then "and".
    /// </summary>
    [Fact]
    public void Expression_IsWrittenAsItIsUnderstood() =>
        Assert.Equal("((a > (1 + (2 * 3))) && !b)", parse("a > 1 + 2*3 && !b").ToString());

    private static IExpressionNode parse(string expression)
    {
        var queue = new Queue<string>();
        InfixToPostfix.Convert(Tokenizer.TokenizeExpression(expression), queue);
        return PostfixToExpression.Convert(queue, look);
    }

    /// <summary>
    /// Unknown names become their own text, which is why "word + 1" fails for not being numeric
    /// rather than for being unknown.
    /// </summary>
    private static IValueNode look(string name) => name switch
    {
        "three" => new LiteralValue(3),
        "nothing" => new LiteralValue(null),
        "yes" => new LiteralValue(true),
        "no" => new LiteralValue(false),
        "Tags" => new LiteralValue(new[] { "Fire", "Water" }),
        ".Contains" => new Function("Contains", 1, TextFunctions.Contains),
        _ => new LiteralValue(name),
    };
}
