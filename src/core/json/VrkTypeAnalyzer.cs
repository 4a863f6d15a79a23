using System.Text.Json;
using vrk.core.startup;

namespace vrk.core.json;

/// <summary>
/// Reads types that look otherwise in JSON than their properties tell. Every public subclass is found at start-up, and is
/// asked for values of exactly its types, or of any type made from a generic one among them. Usable from every thread.
/// </summary>
[RegisteredAtStartup]
public abstract class VrkTypeAnalyzer(params Type[] analyzedTypes)
{
    public IReadOnlyList<Type> AnalyzedTypes { get; } = analyzedTypes;

    /// <summary>
    /// Reads one value. The tokens stand on its first one, and must be left on its last one. Values within it are read with
    /// <see cref="VrkModelAnalyzer.ConsumeValue"/>.
    /// </summary>
    /// <returns>
    /// False if the value has another form than this one. The tokens must be untouched then, and it is read like any other.
    /// </returns>
    public abstract bool Analyze(ref Utf8JsonReader tokens, Type targetType, out object? result);

    /// <summary>Moves on to the end of an array that must have no further element.</summary>
    protected static void endArray(ref Utf8JsonReader tokens, Type targetType)
    {
        if (!tokens.Read() || tokens.TokenType != JsonTokenType.EndArray)
        {
            throw new VrkModelAnalysisException(targetType);
        }
    }
}
