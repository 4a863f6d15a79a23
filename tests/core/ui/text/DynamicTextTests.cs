/*
 * Checks how bracketed parts of card texts are replaced by attribute values, conditions and
 * localized texts. Each test sets attributes on the card and calls parse, which hands the parser a
 * callback that looks tokens up in the given sources, or in the card if there are none. The same
 * helper shortens the colour tags to <+ and <-, so that expected texts stay readable. Texts that
 * cannot be parsed are logged, which is why the game expects errors.
 */
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.ui.text;
using vrk.core.ui.text.nodes;
using vrk.testing;

namespace vrk.core.tests.ui.text;

public sealed class DynamicTextTests : IDisposable
{
    private static readonly AttributeDefinition<int?> strength = new(10001);
    private static readonly AttributeDefinition<LocalizableText> name = new(10002);
    private static readonly AttributeDefinition<string[]> keywords = new(10003);

    private readonly HeadlessGame game = new() { ExpectsErrors = true };
    private readonly FieldsToAttributeDefinitions definitions = new([strength, name, keywords]);
    /// <summary>
    /// Filled by the token lookup during parsing with the attributes it has read.
    /// </summary>
    private readonly HashSet<BaseAttribute> tracked = [];
    private readonly MutableAttributes card = new();

    /// <summary>
    /// "round" and "about" lead to each other, and "self" contains itself, so that the tests can
    /// run into both kinds of loop.
    /// </summary>
    public DynamicTextTests() => L.Localizer.SetPairs(new Dictionary<string, string>
    {
        ["card.hit"] = "Deal [var: 10001, 3] damage.",
        ["card.kin"] = "Fire, Storm",
        ["card.boon"] = "[if: 10001 > 3, strong, weak]",
        ["flying"] = "Flying",
        ["round"] = "about",
        ["about"] = "round",
        ["self"] = "me and [self]",
    });

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The number after the attribute is its base: a value above it is marked &lt;+, one below it
    /// &lt;-, and InvNumModFmt swaps the two. The rest of a formula applies to both, so 5 with "3 *
    /// 2" gives 10 against 6, and a missing value gives the base. Commas after the last argument of
    /// an "if" belong to its text, and a missing "else" gives nothing.
    /// </summary>
    [Theory]
    [InlineData(3, "card.hit", "Deal 3 damage.")]
    [InlineData(5, "$card.hit$", "Deal <+5> damage.")]
    [InlineData(1, "[card.hit] [flying].", "Deal <-1> damage. Flying.")]
    [InlineData(5, "[var,InvNumModFmt: 10001, 3] [var,NoFmt,Odd: 10001, 3]", "<-5> 5")]
    [InlineData(3, "[var: 10001, 3 * 2 + 1]", "7")]
    [InlineData(5, "[var: 10001, 3 * 2]", "<+10>")]
    [InlineData(-2, "[var: 10001, 3 * 2]", "<--4>")]
    [InlineData(null, "[var: 10001, 3] [var: 10001, 3 * 2]", "3 6")]
    [InlineData(3, "[if: 10001 > 3, strong, weak, really] [if: 10001 = 4, x]!", "weak, really !")]
    [InlineData(4, "[if: 10001 > 3 && IsEntity = False, [if: 10001 > 4, a, b[var:10001,4]], no]", "b4")]
    [InlineData(4, "[if: 10003 Flying .Contains, It flies]", "It flies")]
    [InlineData(4, "plain ] text", "plain ] text")]
    [InlineData(4, "open [flying", "open Flying")]
    [InlineData(4, "[var: 10001] [var x] [if: yes]", "var: 10001 var x if: yes")]
    public void Brackets_AreFilled(int? value, string text, string shown)
    {
        card.SetAttribute(strength, value);
        card.SetAttribute(keywords, ["Flying"]);
        Assert.Equal(shown, parse(text));
        Assert.Empty(game.Log);
    }

    [Fact]
    public void TextAsValue_KeepsItsCommas_AndItsBracketsWork()
    {
        card.SetAttribute(strength, 5);
        card.SetAttribute(name, new LocalizableText("card.kin"));
        // The value differs from the base text, so it is marked. Its comma comes from the inserted
        // text and must not split the arguments of the "if" around it.
        Assert.Equal("Of <+Fire, Storm>", parse("[if: yes, Of [var: 10002, card.hit], no]"));
        Assert.Equal("Fire, Storm", parse("[var: 10002, card.kin]"));

        card.SetAttribute(name, new LocalizableText("card.boon"));
        // The inserted text is itself parsed: strength 5 is above 3, which leaves "strong".
        Assert.Equal("<+strong>", parse("[var: 10002, card.kin]"));
    }

    /// <summary>
    /// One bad bracket leaves the whole text unfilled, even the sound [flying] after it, and
    /// exactly one complaint is logged.
    /// </summary>
    [Theory]
    [InlineData("[if: (10001 > 3, a, b] [flying]", "Mismatched Parentheses!")]
    [InlineData("[var: 10001, 3 > 2]", "has no value")]
    [InlineData("[round]", "leads back to itself")]
    [InlineData("[self]", "holds itself")]
    public void MalformedText_IsShownAsItIs(string text, string complaint)
    {
        card.SetAttribute(strength, 3);
        Assert.Equal(text, parse(text));
        Assert.Contains(complaint, Assert.Single(game.Log));
    }

    [Fact]
    public void FirstSourceWithAValueCounts_AndAllThatIsReadIsTracked()
    {
        var entity = new EntityComponent(new EntityID(Guid.NewGuid()), new MutableAttributes());
        card.SetAttribute(strength, 7);
        // The entity comes first but has no strength, so the card's 7 is used. NoFmt leaves out
        // the mark that 7 against 3 would get.
        Assert.Equal("7 True", parse("[var,NoFmt: 10001, 3] [var: IsEntity, True]", entity, card));
        Assert.Equal(2, tracked.Count);
    }

    /// <summary>With short signs for the marks.</summary>
    private string parse(string text, params IHasAttributes[] sources) => DynamicTextParser.ParseText(
            text,
            token => token == ".Contains"
                ? new Function("Contains", 1, TextFunctions.Contains)
                : DynamicTextParser.ParseTokenToEntityValue(token, tracked, definitions, sources is [] ? [card] : sources))
        .Replace("<color=0E6424><b>", "<+")
        .Replace("<color=A81E16><b>", "<-")
        .Replace("</b></color>", ">");
}
