using System.Text.RegularExpressions;
using vrk.engine.ui;

namespace vrk.core.ui.fields;

/// <summary>
/// Keeps characters out of the <see cref="InputField"/> on its object while it is enabled: those that match its expression, and
/// all outside the basic plane, such as emoji.
/// </summary>
public sealed class FilterInputWithRegex : Component
{
    /// <summary>For one character at a time. Unless set it keeps out line breaks.</summary>
    [Authored]
    private string regexValidation = @"[\n]";

    private InputField inputField = null!;
    private Regex pattern = null!;

    protected override void OnCreated()
    {
        inputField = this.GetComponentOrThrow<InputField>();
        pattern = new Regex(regexValidation, RegexOptions.CultureInvariant);
    }

    protected override void OnEnabled() => inputField.Filter += validate;

    protected override void OnDisabled() => inputField.Filter -= validate;

    private char validate(string text, int index, char typed) =>
        char.IsSurrogate(typed) || pattern.IsMatch([typed]) ? '\0' : typed;
}
