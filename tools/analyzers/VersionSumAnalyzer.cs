/*
 * Checks additions of type ulong for an operand that turns into a constant when something is
 * missing. For such an operand, found by canFall, the search widens to the whole chain of
 * additions, and only if a property named like a version occurs there is the operand reported.
 * Implicit conversions are peeled off by plain first, since they would hide the operand's real
 * shape.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace vrk.analyzers;

/// <summary>
/// Refuses sums of versions in which one can fall: if another rises by as much at the same time, nobody sees that anything has changed.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class VersionSumAnalyzer : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor rule = new(
        "VRK004",
        "What can be missing is added to versions by Versions.Of",
        "This can fall by as much as the rest of the sum rises, and then a change goes unseen: add Versions.Of(...)",
        "Engine",
        DiagnosticSeverity.Error,
        isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = [rule];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterOperationAction(check, OperationKind.Binary);
    }

    private static void check(OperationAnalysisContext context)
    {
        if (context.Operation is not IBinaryOperation { OperatorKind: BinaryOperatorKind.Add, Type.SpecialType: SpecialType.System_UInt64 } sum)
        {
            return;
        }

        // "a + b + c" is "(a + b) + c", and each addition comes here by itself. Looking at just
        // its two direct operands therefore covers every part once.
        foreach (var part in (ReadOnlySpan<IOperation>)[plain(sum.LeftOperand), plain(sum.RightOperand)])
        {
            // The version may stand further out: in "(x ?? 0) + count + scene.Version" the inner
            // addition holds none, but the whole sum does.
            if (canFall(part) && all(sum).DescendantsAndSelf().Any(isVersion))
            {
                context.ReportDiagnostic(Diagnostic.Create(rule, part.Syntax.GetLocation()));
            }
        }
    }

    /// <summary>
    /// "scene?.Version ?? 0" can drop to 0 and is caught; "scene?.Version ?? other.Version" has no
    /// constant to fall back on and passes. In a conditional, a constant on either side is enough.
    /// </summary>
    private static bool canFall(IOperation part) => part switch
    {
        ICoalesceOperation { WhenNull: var otherwise } => plain(otherwise).ConstantValue.HasValue,
        IConditionalOperation { WhenTrue: var one, WhenFalse: { } other } => plain(one).ConstantValue.HasValue || plain(other).ConstantValue.HasValue,
        _ => false,
    };

    /// <summary>
    /// Leaving out the first letter accepts "Version", "version" and longer names such as
    /// "SceneVersion".
    /// </summary>
    private static bool isVersion(IOperation part) =>
        part is IPropertyReferenceOperation { Property.Name: var name } && name.EndsWith("ersion", StringComparison.Ordinal);

    /// <summary>The whole sum to which a part belongs.</summary>
    private static IOperation all(IOperation part)
    {
        while (part.Parent is IBinaryOperation { OperatorKind: BinaryOperatorKind.Add } more)
        {
            part = more;
        }

        return part;
    }

    /// <summary>
    /// The 0 in "?? 0" is an int converted to ulong. Casts that are written out stay, and what they
    /// enclose is not looked at.
    /// </summary>
    private static IOperation plain(IOperation operation)
    {
        while (operation is IConversionOperation { IsImplicit: true, Operand: var inner })
        {
            operation = inner;
        }

        return operation;
    }
}
