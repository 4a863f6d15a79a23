using System.Collections.Concurrent;
using Microsoft.CodeAnalysis;

namespace vrk.analyzers;

/// <summary>
/// Knows which types of a compilation can refer to an engine object: its classes, the interfaces that such a class
/// implements, and type parameters constrained to either. Safe for concurrent use.
/// </summary>
internal sealed class DestructibleTypes(Compilation compilation, INamedTypeSymbol engineObject)
{
    private readonly ConcurrentDictionary<ITypeSymbol, bool> known = new(SymbolEqualityComparer.Default);

    // Looking through all classes takes its time, and few compilations test no interface at all for null.
    private readonly Lazy<HashSet<INamedTypeSymbol>> interfaces = new(() => findInterfaces(compilation, engineObject));

    public bool Contains(ITypeSymbol? type) =>
        type?.TypeKind switch
        {
            TypeKind.Class => known.GetOrAdd(type, candidate => derives(candidate, engineObject)),
            TypeKind.Interface => interfaces.Value.Contains((INamedTypeSymbol)type.OriginalDefinition),
            TypeKind.TypeParameter => ((ITypeParameterSymbol)type).ConstraintTypes.Any(Contains),
            _ => false,
        };

    private static bool derives(ITypeSymbol type, INamedTypeSymbol root)
    {
        for (var current = type; current is not null; current = current.BaseType)
        {
            if (SymbolEqualityComparer.Default.Equals(current, root))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>
    /// The interfaces of engine objects. Only assemblies that use the engine can have such classes, and only their own
    /// interfaces count: nobody takes an IDisposable for an engine object.
    /// </summary>
    private static HashSet<INamedTypeSymbol> findInterfaces(Compilation compilation, INamedTypeSymbol engineObject)
    {
        var found = new HashSet<INamedTypeSymbol>(SymbolEqualityComparer.Default);
        var engine = engineObject.ContainingAssembly;
        var assemblies = new HashSet<IAssemblySymbol>(SymbolEqualityComparer.Default) { engine, compilation.Assembly };

        foreach (var assembly in compilation.SourceModule.ReferencedAssemblySymbols)
        {
            if (assembly.Modules.Any(module => module.ReferencedAssemblies.Contains(engine.Identity)))
            {
                assemblies.Add(assembly);
            }
        }

        var open = new Stack<INamespaceOrTypeSymbol>(assemblies.Select(assembly => assembly.GlobalNamespace));

        while (open.Count > 0)
        {
            foreach (var member in open.Pop().GetMembers())
            {
                if (member is not INamespaceOrTypeSymbol inner)
                {
                    continue;
                }

                open.Push(inner);

                if (inner is INamedTypeSymbol { TypeKind: TypeKind.Class } type && derives(type, engineObject))
                {
                    found.UnionWith(type.AllInterfaces
                        .Select(implemented => implemented.OriginalDefinition)
                        .Where(implemented => assemblies.Contains(implemented.ContainingAssembly)));
                }
            }
        }

        return found;
    }
}
