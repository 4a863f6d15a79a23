namespace vrk.core.json;

/// <summary>
/// Well-formed JSON that doesn't fit the type that it is read as. The detail never repeats a value: it may be a password.
/// </summary>
public sealed class VrkModelAnalysisException(Type type, string? detail = null)
    : Exception(detail is null ? $"Failed to analyze {type.Name}" : $"Failed to analyze {type.Name}: {detail}");
