/*
 * Checks that ExistsAnalyzer reports null tests on things that can be destroyed, meaning
 * components and the interfaces that components implement. The theories hand one expression at a
 * time to report, which puts it into the body of a small class and returns the source texts the
 * analyzer complained about. One test goes to Compiler.Report directly, because it needs its
 * interfaces declared in a separate library.
 */
using Xunit;

namespace vrk.analyzers.tests;

public sealed class ExistsAnalyzerTests
{
    /// <summary>
    /// Each expression must give exactly one report, even one like "card is { } found &amp;&amp;
    /// found.Cost &gt; 1" that goes on after the null test. The interfaces shown and listed count
    /// because Card implements them, and any counts because T is constrained to Component.
    /// </summary>
    [Theory]
    [InlineData("card == null")]
    [InlineData("null != card")]
    [InlineData("card is null")]
    [InlineData("card is not null")]
    [InlineData("card is { }")]
    [InlineData("card is { } found && found.Cost > 1")]
    [InlineData("card is { Cost: 1 }")]
    [InlineData("card is Card")]
    [InlineData("card is Component found && found.Enabled")]
    [InlineData("card switch { null => true, _ => false }")]
    [InlineData("card?.Cost == 1")]
    [InlineData("cards?[0] == 1")]
    [InlineData("(card ?? other).Cost == 1")]
    [InlineData("(card ??= other).Cost == 1")]
    [InlineData("ReferenceEquals(card, null)")]
    [InlineData("Equals(null, card)")]
    [InlineData("shown == null")]
    [InlineData("listed is null")]
    [InlineData("any == null")]
    [InlineData("(thing as Card) == null")]
    public async Task NullTest_OfWhatCanBeDestroyed_IsReported(string test) => Assert.Single(await report(test));

    /// <summary>
    /// Without further arguments, reported is an empty array, so nothing may be reported. In
    /// "card?.ToString() == null" only the "?." on the card is reported, not the comparison of the
    /// resulting string. The variable closed stays unreported although Card implements IDisposable.
    /// </summary>
    [Theory]
    [InlineData("card.Exists()")]
    [InlineData("card == other")]
    [InlineData("card.Exists() && card is { Cost: 1 }")]
    [InlineData("other is { Cost: 1 }")]
    [InlineData("thing is Card { Cost: 1 }")]
    [InlineData("thing is Card")]
    [InlineData("thing == null")]
    [InlineData("card?.ToString() == null", "card?.ToString()")]
    [InlineData("text?.Length > 0")]
    [InlineData("plain == null")]
    [InlineData("closed is null")]
    [InlineData("shown switch { Card => 1, IShown => 2 } == 1")]
    public async Task OtherComparisons_AreNot(string test, params string[] reported) => Assert.Equal(reported, await report(test));

    [Fact]
    public async Task InterfaceOfAnotherProject_CountsWhenAComponentThereImplementsIt()
    {
        // Here the only implementer of IShown is a class nested in another class of the library,
        // and no component implements IPlain.
        var reported = await Compiler.Report(
            new ExistsAnalyzer(),
            "class Test { bool Run(IShown shown, IPlain plain) => shown == null || plain == null; }",
            library: "public interface IShown; public interface IPlain; class Outer { class Card : Component, IShown; }");

        Assert.Equal(["shown == null"], reported);
    }

    /// <summary>
    /// The expression becomes the whole body of Run, so it must be a bool and can use just the
    /// parameters declared here.
    /// </summary>
    private static Task<string[]> report(string test) => Compiler.Report(new ExistsAnalyzer(), $$"""
        interface IShown;
        interface IListed<T>;
        interface IPlain;
        class Plain : IPlain;

        class Card : Component, IShown, IListed<int>, IDisposable
        {
            public int Cost;
            public int this[int index] => index;
            public void Dispose() { }
        }

        class Test
        {
            static bool Run<T>(
                Card? card, Card other, Card? cards, IShown? shown, IListed<int>? listed, T? any,
                object? thing, string? text, IPlain? plain, IDisposable? closed)
                where T : Component => {{test}};
        }
        """);
}
