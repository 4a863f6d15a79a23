using System.Diagnostics.CodeAnalysis;

namespace vrk.core.settings.config;

/// <summary>Texts by key, whatever the letter case of the key. An empty text counts as absent.</summary>
public interface IVersionedConfig
{
    bool Get(string key, [NotNullWhen(true)] out string? value);
}
