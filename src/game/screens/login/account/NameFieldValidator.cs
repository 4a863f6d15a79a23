using vrk.engine.ui;

namespace vantrel.login.account;

/// <summary>Lets the player write a name into a field: letters alone, the first one a capital.</summary>
public sealed class NameFieldValidator : Component
{
    private const char nothing = '\0';

    [Authored]
    private InputField field = null!;

    public static char ValidateNameChar(string text, int index, char typed) =>
        !char.IsLetter(typed) ? nothing : text.Length == 0 ? char.ToUpper(typed, TextLocalization.CurrentCultureInfo) : typed;

    protected override void OnStarted() => field.Filter += ValidateNameChar;
}
