/*
 * Checks that HeldWeaklyAnalyzer reports a listener passed to a [HeldWeakly] parameter when
 * nothing else would keep that listener alive. Both theories give a listener expression to report,
 * which compiles it as an argument of Listen inside a small class.
 */
using Xunit;

namespace vrk.analyzers.tests;

public sealed class HeldWeaklyAnalyzerTests
{
    /// <summary>
    /// A method of an object made on the spot is reported, while "other.Method" in the next theory
    /// is not. In the conditional, one bad branch is enough.
    /// </summary>
    [Theory]
    [InlineData("() => local++")]
    [InlineData("() => Count++")]
    [InlineData("() => Count = argument")]
    [InlineData("delegate { Method(); }")]
    [InlineData("() => { Action inner = () => local++; }")]
    [InlineData("new Action(() => local++)")]
    [InlineData("argument > 0 ? Method : () => local++")]
    [InlineData("capturing")]
    [InlineData("new Bus().Method")]
    public async Task ListenerThatNothingKeepsAlive_IsReported(string listener) => Assert.Single(await report(listener));

    /// <summary>
    /// The last lambda captures only what it declares itself, so nothing from Run is captured.
    /// </summary>
    [Theory]
    [InlineData("Method")]
    [InlineData("other.Method")]
    [InlineData("Static")]
    [InlineData("plain")]
    [InlineData("() => Shared++")]
    [InlineData("() => { var own = 1; own++; Action inner = () => own++; }")]
    public async Task OtherListeners_AreNot(string listener) => Assert.Empty(await report(listener));

    /// <summary>
    /// The argument for kept captures a local too, but its parameter lacks the attribute. It must
    /// add no report, or both theories would fail.
    /// </summary>
    private static Task<string[]> report(string listener) => Compiler.Report(new HeldWeaklyAnalyzer(), $$"""
        class Bus
        {
            static int Shared;
            int Count;

            void Listen([HeldWeakly] Action listener, Action? kept = null) { }

            public void Method() { }

            static void Static() { }

            void Run(int argument, Bus other)
            {
                var local = 0;
                void capturing() => local++;
                void plain() => Shared++;
                Listen({{listener}}, kept: () => local++);
                capturing();
                plain();
            }
        }
        """);
}
