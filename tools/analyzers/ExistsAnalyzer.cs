using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace vrk.analyzers;

/// <summary>
/// Refuses every test of an engine object for null: a destroyed object is not null, yet must count as missing. Code of
/// the engine itself that means plain null switches the rule off, in place or for its folder.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class ExistsAnalyzer : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor rule = new(
        "VRK001",
        "Engine objects are tested with Exists()",
        "{0} takes a destroyed {1} for a living one: use Exists()",
        "Engine",
        DiagnosticSeverity.Error,
        isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = [rule];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(start =>
        {
            if (start.Compilation.GetTypeByMetadataName("vrk.engine.scene.EngineObject") is { } engineObject)
            {
                var types = new DestructibleTypes(start.Compilation, engineObject);
                start.RegisterOperationAction(
                    operation => check(operation, types),
                    OperationKind.Binary,
                    OperationKind.Invocation,
                    OperationKind.ConditionalAccess,
                    OperationKind.Coalesce,
                    OperationKind.CoalesceAssignment,
                    OperationKind.IsType,
                    OperationKind.ConstantPattern,
                    OperationKind.TypePattern,
                    OperationKind.DeclarationPattern,
                    OperationKind.RecursivePattern);
            }
        });
    }

    private static void check(OperationAnalysisContext context, DestructibleTypes types)
    {
        if (testedForNull(context.Operation, context.Compilation) is { } type && types.Contains(type))
        {
            context.ReportDiagnostic(Diagnostic.Create(
                rule,
                context.Operation.Syntax.GetLocation(),
                context.Operation switch
                {
                    IBinaryOperation { OperatorKind: BinaryOperatorKind.Equals } => "== null",
                    IBinaryOperation => "!= null",
                    IInvocationOperation call => call.TargetMethod.Name,
                    IConditionalAccessOperation => "?.",
                    ICoalesceOperation => "??",
                    ICoalesceAssignmentOperation => "??=",
                    _ => "This pattern",
                },
                type.WithNullableAnnotation(NullableAnnotation.None).ToDisplayString(SymbolDisplayFormat.MinimallyQualifiedFormat)));
        }
    }

    /// <summary>The type of what the operation compares with null, if that is all that it does.</summary>
    private static ITypeSymbol? testedForNull(IOperation operation, Compilation compilation) =>
        operation switch
        {
            IBinaryOperation { OperatorKind: BinaryOperatorKind.Equals or BinaryOperatorKind.NotEquals } comparison =>
                typeBesideNull(comparison.LeftOperand, comparison.RightOperand),
            IInvocationOperation { TargetMethod: { IsStatic: true, ContainingType.SpecialType: SpecialType.System_Object } } call =>
                typeBesideNull(call.Arguments[0].Value, call.Arguments[1].Value),
            IConditionalAccessOperation access => access.Operation.Type,
            ICoalesceOperation coalesce => coalesce.Value.Type,
            ICoalesceAssignmentOperation assignment => assignment.Target.Type,
            IConstantPatternOperation constant when isNull(constant.Value) => constant.InputType,
            IIsTypeOperation test => typeIfAlways(test.ValueOperand.Type, test.TypeOperand, compilation),
            // The arms of a switch tell kinds apart, which is no null test even when the last one takes all the rest.
            IPatternOperation { Parent: ISwitchExpressionArmOperation or ICaseClauseOperation } => null,
            ITypePatternOperation type => typeIfAlways(type.InputType, type.MatchedType, compilation),
            IDeclarationPatternOperation { MatchesNull: false } type => typeIfAlways(type.InputType, type.MatchedType, compilation),
            IRecursivePatternOperation { PropertySubpatterns.Length: > 0 } properties when !mayMeetNull(properties) => null,
            IRecursivePatternOperation type => typeIfAlways(type.InputType, type.MatchedType, compilation),
            _ => null,
        };

    /// <summary>Whether a pattern that asks for properties also has to ask for null, as in "card is { Cost: 1 }" for a "Card? card".</summary>
    private static bool mayMeetNull(IPatternOperation pattern) =>
        pattern.Parent is IIsPatternOperation { Value: var value } &&
        value.SemanticModel!.GetTypeInfo(value.Syntax).Nullability.FlowState == NullableFlowState.MaybeNull;

    /// <summary>A value of the first type always has the second one, unless it is null.</summary>
    private static ITypeSymbol? typeIfAlways(ITypeSymbol? type, ITypeSymbol? asked, Compilation compilation) =>
        type is not null && asked is not null && compilation.ClassifyCommonConversion(type, asked).IsImplicit ? type : null;

    private static ITypeSymbol? typeBesideNull(IOperation left, IOperation right) =>
        isNull(right) ? unconverted(left).Type : isNull(left) ? unconverted(right).Type : null;

    private static bool isNull(IOperation value) => unconverted(value).ConstantValue is { HasValue: true, Value: null };

    private static IOperation unconverted(IOperation value) =>
        value is IConversionOperation { IsTryCast: false, OperatorMethod: null } conversion ? unconverted(conversion.Operand) : value;
}
