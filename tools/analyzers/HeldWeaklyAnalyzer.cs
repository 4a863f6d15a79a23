/*
 * Looks at places where a lambda or method becomes a delegate and asks two things. isHeldWeakly
 * climbs from the delegate to the parameter that receives it; diesAtOnce goes down into the
 * delegate's target and lets captures search the bodies of lambdas and local functions. Only if
 * both say yes does check report an error, at the delegate itself. Nothing is remembered between
 * calls, so they can run concurrently.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace vrk.analyzers;

/// <summary>
/// Refuses listeners that nothing keeps alive where the parameter is marked as held weakly: lambdas and local functions
/// that capture, and methods of objects made on the spot.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class HeldWeaklyAnalyzer : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor rule = new(
        "VRK002",
        "Listeners that are held weakly are methods of living objects",
        "This listener would fall silent at the next collection: pass a method of the object that listens",
        "Engine",
        DiagnosticSeverity.Error,
        isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = [rule];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterOperationAction(check, OperationKind.DelegateCreation);
    }

    private static void check(OperationAnalysisContext context)
    {
        var listener = (IDelegateCreationOperation)context.Operation;

        if (isHeldWeakly(listener) && diesAtOnce(listener.Target))
        {
            context.ReportDiagnostic(Diagnostic.Create(rule, listener.Syntax.GetLocation()));
        }
    }

    private static bool isHeldWeakly(IDelegateCreationOperation listener)
    {
        var parent = listener.Parent;

        // The delegate may reach its argument through a cast or a choice: in "Listen(loud ? shout
        // : whisper)" both methods have the conditional as an ancestor, and both are checked.
        while (parent is IConversionOperation or IConditionalOperation or ICoalesceOperation or IDelegateCreationOperation)
        {
            parent = parent.Parent;
        }

        // A delegate that ends up elsewhere, such as in a local variable, has no parameter to ask
        // and passes. The attribute is read from the original definition, not from a constructed
        // generic one.
        return parent is IArgumentOperation { Parameter: { } parameter } &&
            parameter.OriginalDefinition.GetAttributes().Any(
                attribute => attribute.AttributeClass?.ToDisplayString() == "vrk.engine.HeldWeaklyAttribute");
    }

    /// <summary>
    /// "new Ear().Hear" is refused, while "ear.Hear" and static methods pass. For a local function
    /// the reference shows only its symbol, so the body is fetched through its declaration; if none
    /// is found, it counts as dying at once.
    /// </summary>
    private static bool diesAtOnce(IOperation target) =>
        target switch
        {
            IAnonymousFunctionOperation lambda => captures(lambda.Body, lambda.Syntax),
            IMethodReferenceOperation { Method: { MethodKind: MethodKind.LocalFunction, IsStatic: false } function } reference =>
                function.DeclaringSyntaxReferences[0].GetSyntax() is var syntax &&
                reference.SemanticModel!.GetOperation(syntax) is not ILocalFunctionOperation { Body: { } body } || captures(body, syntax),
            IMethodReferenceOperation { Instance: IObjectCreationOperation } => true,
            _ => false,
        };

    /// <summary>Whether code uses anything that belongs to the method or object around it.</summary>
    private static bool captures(IOperation body, SyntaxNode function)
    {
        // Declared outside means not within the function's own text. A lambda's own parameters and
        // locals thus do not count, while a symbol without any declaration in source does.
        bool outside(ISymbol symbol) =>
            !symbol.DeclaringSyntaxReferences.Any(declared => declared.SyntaxTree == function.SyntaxTree && function.Span.Contains(declared.Span));

        // One such use is enough. Constants and static local functions need nothing from around
        // them; calling an outer local function that is not static counts without a look at what
        // that one uses.
        return body.Descendants().Any(used => used switch
        {
            IInstanceReferenceOperation { ReferenceKind: InstanceReferenceKind.ContainingTypeInstance } => true,
            ILocalReferenceOperation { Local: { IsConst: false } local } => outside(local),
            IParameterReferenceOperation { Parameter: var parameter } => outside(parameter),
            IInvocationOperation { TargetMethod: { MethodKind: MethodKind.LocalFunction, IsStatic: false } function } => outside(function),
            IMethodReferenceOperation { Method: { MethodKind: MethodKind.LocalFunction, IsStatic: false } function } => outside(function),
            _ => false,
        });
    }
}
