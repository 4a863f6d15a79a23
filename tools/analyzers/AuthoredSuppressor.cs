/*
 * Lifts CS0649 from fields that carry vrk.engine.authoring.AuthoredAttribute. The compiler's
 * warnings come in through ReportSuppressions, which traces each one back to its field, and other
 * fields keep theirs.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace vrk.analyzers;

/// <summary>Keeps the compiler from complaining that nobody assigns a private field which content files set.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class AuthoredSuppressor : DiagnosticSuppressor
{
    private static readonly SuppressionDescriptor rule = new("VRK003", "CS0649", "Content files set authored fields");

    public override ImmutableArray<SuppressionDescriptor> SupportedSuppressions { get; } = [rule];

    public override void ReportSuppressions(SuppressionAnalysisContext context)
    {
        foreach (var complaint in context.ReportedDiagnostics)
        {
            var place = complaint.Location;

            // The warning only has a place in the text, so the node there leads to the symbol. A
            // place outside source, a symbol that is no field or an attribute of another full name
            // leaves the warning standing.
            if (place.SourceTree is { } source
                && context.GetSemanticModel(source)
                    .GetDeclaredSymbol(source.GetRoot(context.CancellationToken).FindNode(place.SourceSpan)) is IFieldSymbol field
                && field.GetAttributes().Any(attribute => attribute.AttributeClass?.ToDisplayString() == "vrk.engine.authoring.AuthoredAttribute"))
            {
                context.ReportSuppression(Suppression.Create(rule, complaint));
            }
        }
    }
}
