/*
 * Checks that LineLengthAnalyzer reports overlong code and comments but spares lines that end in
 * string text.
 */
using Xunit;

namespace vrk.analyzers.tests;

public sealed class LineLengthAnalyzerTests
{
    /// <summary>
    /// Attribute arguments must be constants, so the cases say FILLER and the test swaps this in:
    /// the first case grows to 177 characters.
    /// </summary>
    private static readonly string filler = new('x', 160);

    [Theory]
    [InlineData("class A { int FILLER; }", true)]
    [InlineData("// FILLER", true)]
    [InlineData("class A { string a = \"FILLER\"; }", false)]
    [InlineData("class A { string a = \"\"\"FILLER\"\"\"; }", false)]
    [InlineData("class A { string a = $\"{1}FILLER{2}\"; }", false)]
    [InlineData("class A { int a; }", false)]
    public async Task LineThatIsTooLong_IsReported_UnlessItsEndIsText(string code, bool isReported) =>
        Assert.Equal(isReported ? 1 : 0, (await Compiler.Report(new LineLengthAnalyzer(), code.Replace("FILLER", filler))).Length);
}
