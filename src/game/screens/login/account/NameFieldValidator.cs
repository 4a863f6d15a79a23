using vrk.engine.ui;

namespace vantrel.login.account;

/// <summary>Has a name that the player writes into a field begin with a capital letter. What it can't have in it they are told by the form.</summary>
public sealed class NameFieldValidator : Component
{
    [Authored]
    private InputField field = null!;

    public static char ValidateNameChar(string text, int index, char typed) =>
        text.Length == 0 ? char.ToUpper(typed, TextLocalization.CurrentCultureInfo) : typed;

    protected override void OnStarted() => field.Filter += ValidateNameChar;
}
