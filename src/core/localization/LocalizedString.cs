using System.Diagnostics.CodeAnalysis;

namespace vrk.core.localization;

/// <summary>
/// A text for the player, known by its key, with values in the places of {0}, {1} and so on. It follows the language:
/// whoever polls its version shows it anew then.
/// </summary>
public class LocalizedString : VersionedModel
{
    private string? key;
    private object?[]? args;
    private string _DisplayText = "";

    /// <summary>The version of all texts for which the text was looked up; 0 if it was not.</summary>
    private ulong cachedDisplay;

    public LocalizedString()
    {
    }

    public LocalizedString(string? key, params object?[]? args) => Set(key, args);

    public string? Key
    {
        get => key;
        set
        {
            key = value;
            cachedDisplay = 0;
        }
    }

    /// <summary>The text in the player's language; empty without a key.</summary>
    public string DisplayText
    {
        get
        {
            refresh();
            return _DisplayText;
        }
    }

    public override ulong Version
    {
        get
        {
            refresh();
            return base.Version;
        }
    }

    [return: NotNullIfNotNull(nameof(text))]
    public static implicit operator string?(LocalizedString? text) => text?.DisplayText;

    [return: NotNullIfNotNull(nameof(key))]
    public static implicit operator LocalizedString?(string? key) => key is null ? null : new LocalizedString(key);

    [return: NotNullIfNotNull(nameof(text))]
    public static implicit operator LocalizedString?(LocalizableText? text) => text is null ? null : new LocalizedString(text.ID);

    public static bool IsNullOrEmpty([NotNullWhen(false)] LocalizedString? text) => string.IsNullOrEmpty(text?.Key);

    /// <summary>Changes both. The same key without arguments keeps those that there are.</summary>
    public void Set(string? key, params object?[]? args)
    {
        if (Key != key || args is { Length: > 0 })
        {
            change(key, args);
        }
    }

    public void Set(string? key)
    {
        if (Key != key)
        {
            change(key, null);
        }
    }

    public void Set(LocalizableText? text)
    {
        if (text is null)
        {
            Clear();
        }
        else
        {
            Set(text.ID);
        }
    }

    public void Clear() => change(null, null);

    public override string ToString() => DisplayText;

    private void change(string? key, object?[]? args)
    {
        Key = key;
        this.args = args;
    }

    private void refresh()
    {
        var version = L.Version;

        if (version == cachedDisplay)
        {
            return;
        }

        cachedDisplay = version;
        var text = key is null ? "" : L.LT(key, args);

        if (text != _DisplayText)
        {
            _DisplayText = text;
            markDirty();
        }
    }
}
