using System.Text.Json;
using vrk.core.startup;

namespace vrk.core.json;

/// <summary>Writes types that look otherwise in JSON than their properties tell. See <see cref="VrkTypeAnalyzer"/>.</summary>
[RegisteredAtStartup]
public abstract class VrkTypeTokenizer(params Type[] tokenizedTypes)
{
    public IReadOnlyList<Type> TokenizedTypes { get; } = tokenizedTypes;

    /// <summary>Writes one value, in whole. Those within it are written with <see cref="VrkModelWalker.GetTokens"/>.</summary>
    public abstract void Tokenize(Utf8JsonWriter tokens, object value);

    /// <summary>Whether a value is left out of the object or array around it, as absent ones are.</summary>
    public virtual bool Omits(object value) => false;
}
