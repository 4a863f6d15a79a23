using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Xunit;

namespace vrk.analyzers.tests;

/// <summary>Compiles a piece of code that uses the engine and tells what an analyser reports.</summary>
internal static class Compiler
{
    private static readonly MetadataReference[] references =
    [
        .. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Select(file => MetadataReference.CreateFromFile(file)),
    ];

    /// <summary>The source text of each place that the analyser reports, in order.</summary>
    /// <param name="library">Code of another project, which the first one refers to.</param>
    public static async Task<string[]> Report(DiagnosticAnalyzer analyzer, string code, string library = "")
    {
        var compilation = compile("snippet", code, [compile("library", library, []).ToMetadataReference()]);
        var source = compilation.SyntaxTrees[0].ToString();

        var reported = await compilation.WithAnalyzers([analyzer]).GetAnalyzerDiagnosticsAsync();
        return [.. reported.Select(found => found.Location.SourceSpan).Order().Select(place => source.Substring(place.Start, place.Length))];
    }

    /// <summary>The types that the code which a generator adds names with typeof, in order. That code must compile.</summary>
    /// <param name="library">Code of another project, which the first one refers to.</param>
    public static string[] Generate(IIncrementalGenerator generator, string code, string library)
    {
        var compilation = compile("snippet", code, [compile("library", library, []).ToMetadataReference()]);
        CSharpGeneratorDriver.Create(generator).RunGeneratorsAndUpdateCompilation(compilation, out var complete, out _);
        Assert.DoesNotContain(complete.GetDiagnostics(), found => found.Severity == DiagnosticSeverity.Error);

        return
        [
            .. complete.SyntaxTrees.Skip(1).SelectMany(tree => tree.GetRoot().DescendantNodes().OfType<TypeOfExpressionSyntax>())
                .Select(found => found.Type.ToString().Replace("global::", "")),
        ];
    }

    private static CSharpCompilation compile(string name, string code, MetadataReference[] projects)
    {
        var tree = CSharpSyntaxTree.ParseText("""
            using System;
            using System.Collections.Generic;
            using vrk.engine;
            using vrk.engine.scene;

            """ + code);
        var options = new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable);
        var compilation = CSharpCompilation.Create(name, [tree], [.. references, .. projects], options);
        Assert.DoesNotContain(compilation.GetDiagnostics(), found => found.Severity == DiagnosticSeverity.Error);
        return compilation;
    }
}
