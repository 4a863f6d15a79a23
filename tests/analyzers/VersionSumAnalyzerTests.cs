/*
 * Checks that VersionSumAnalyzer reports a part of a version sum that can drop to a lower value,
 * such as one that turns to 0 when an object goes away. Each expression becomes the body of the
 * Sum property in a small class.
 */
using Xunit;

namespace vrk.analyzers.tests;

public sealed class VersionSumAnalyzerTests
{
    /// <summary>
    /// Outer parentheses are trimmed from the reported text, so the expected parts are written
    /// without them.
    /// </summary>
    [Theory]
    [InlineData("Version + (other?.Version ?? 0)", "other?.Version ?? 0")]
    [InlineData("(other?.Version ?? 0) + Version + Version", "other?.Version ?? 0")]
    [InlineData("Version + (isThere ? other!.Version : 0)", "isThere ? other!.Version : 0")]
    [InlineData("Version + (isThere ? 1ul : 0)", "isThere ? 1ul : 0")]
    [InlineData("Version + (isThere ? 1u : 0)", "isThere ? 1u : 0")]
    public async Task PartThatCanFall_IsReported(string sum, string part) => Assert.Equal([part], (await report(sum)).Select(static one => one.Trim('(', ')')));

    /// <summary>
    /// A conditional around a whole sum, a lone fallback without a sum, and a sum that involves no
    /// Version are left alone.
    /// </summary>
    [Theory]
    [InlineData("Version + other!.Version + 1")]
    [InlineData("isThere ? Version + other!.Version : Version")]
    [InlineData("other?.Version ?? 0")]
    [InlineData("count + (isThere ? 1ul : 0)")]
    public async Task OtherSums_AreNot(string sum) => Assert.Empty(await report(sum));

    private static Task<string[]> report(string sum) => Compiler.Report(new VersionSumAnalyzer(), $$"""
        class Model
        {
            Model? other = null;
            bool isThere = false;
            ulong count = 0;

            ulong Version => 1;

            ulong Sum => {{sum}};
        }
        """);
}
