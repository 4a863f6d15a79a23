/*
 * Measures each line of a syntax tree and reports those over the limit, unless a string stands
 * where the limit is crossed. This needs only text and tokens, no semantic model. check does the
 * measuring, and isText judges the token at the first character too many.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace vrk.analyzers;

/// <summary>
/// Refuses lines that are too long to be read, and compared, at a glance: they tend to hold several decisions. Texts may reach over the edge.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class LineLengthAnalyzer : DiagnosticAnalyzer
{
    /// <summary>
    /// The rule's title and message spell out this number themselves, so they have to change with
    /// it.
    /// </summary>
    private const int longest = 160;

    private static readonly DiagnosticDescriptor rule = new(
        "VRK003",
        "Lines have 160 characters at most",
        "This line has {0} characters, and 160 are the most: a step or a condition of its own may deserve a name",
        "Engine",
        DiagnosticSeverity.Error,
        isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = [rule];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterSyntaxTreeAction(check);
    }

    private static void check(SyntaxTreeAnalysisContext context)
    {
        foreach (var line in context.Tree.GetText(context.CancellationToken).Lines)
        {
            // The span leaves out the line break. Positions count from zero, so Start + 160 is the
            // 161st character: a line of 160 passes, and one of 161 is judged by its last
            // character. The length is tested first, which spares short lines the search for a
            // token.
            if (line.Span.Length > longest && !isText(context.Tree.GetRoot(context.CancellationToken).FindToken(line.Start + longest)))
            {
                context.ReportDiagnostic(Diagnostic.Create(rule, Location.Create(context.Tree, line.Span), line.Span.Length));
            }
        }
    }

    /// <summary>What only closes after a text counts as its end.</summary>
    private static bool isText(SyntaxToken token)
    {
        // If the 161st character is the parenthesis in "...text\");", the walk back ends at the
        // string, and the line passes.
        while (token.IsKind(SyntaxKind.CommaToken) || token.IsKind(SyntaxKind.CloseParenToken) || token.IsKind(SyntaxKind.SemicolonToken))
        {
            token = token.GetPreviousToken();
        }

        // Interpolated strings consist of many tokens, so their ancestors are asked; code within
        // the braces counts as text, too.
        return token.IsKind(SyntaxKind.StringLiteralToken)
            || token.IsKind(SyntaxKind.SingleLineRawStringLiteralToken)
            || token.IsKind(SyntaxKind.MultiLineRawStringLiteralToken)
            || token.Parent!.AncestorsAndSelf().Any(static node => node.IsKind(SyntaxKind.InterpolatedStringExpression));
    }
}
