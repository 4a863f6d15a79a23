using System.Text.RegularExpressions;
using vantrel.cards.archetypes;
using vantrel.login.data;
using vantrel.profile;
using vrk.core.account;
using vrk.engine.ui;

namespace vantrel.login.account;

/// <summary>The fields of a <see cref="RegistrationPrompt"/>. Each shows whether it is in order; only when all are can they be sent.</summary>
public sealed partial class PlayerRegistrationDialog : Subscriber<PlayerRegistrationFieldData>
{
    [Authored]
    private RegistrationDataEntryArea emailEntry = null!;

    [Authored]
    private RegistrationDataEntryArea screenNameEntry = null!;

    [Authored]
    private ChosenPassword password = null!;

    [Authored]
    private Selectable submit = null!;

    /// <summary>The name that the player has chosen before; null if the server has given them one.</summary>
    private string? ownName;

    public bool IsValid => isEmailValid && isScreenNameValid && password.IsValid;

    private bool isEmailValid => IsEmailAddressValid(emailEntry.EnteredText);

    private bool isScreenNameValid => EnforceValidUserScreenName.IsValid(screenNameEntry.EnteredText);

    public static bool IsEmailAddressValid(string text) => address().IsMatch(text);

    /// <summary>Keeps what stands in the fields, so that it is there again if the player comes back.</summary>
    public void SaveCurrentFormData(RegistrationPrompt prompt) => prompt.UpdateFieldData(
        emailEntry.EnteredText,
        password.Text,
        password.Confirmation,
        screenNameEntry.EnteredText,
        ownName is not null && ownName == screenNameEntry.EnteredText);

    protected override void modelChanged()
    {
        // Without a session there is no account to have a name.
        ownName = Finder.TryFind(out AccountProvider? accounts) && accounts.Initialized && !accounts.Account.IsCurrentScreenNameTemp()
            ? accounts.Account.GetAttribute(VantrelAttributes.ScreenName).Value
            : null;

        emailEntry.SetText(Model!.EmailAddressText);
        password.SetTexts(Model.PasswordText, Model.ConfirmPasswordText);
        screenNameEntry.SetText(ownName ?? Model.ScreenNameText);

        if (ownName is not null)
        {
            screenNameEntry.Lock();
        }
    }

    protected override void update()
    {
        emailEntry.Judge(isEmailValid, !isEmailValid);
        screenNameEntry.Judge(isScreenNameValid, !isScreenNameValid);
        submit.Interactable = IsValid;
    }

    /// <summary>A dot-atom or a quoted text, and then the labels of a domain or an address in brackets.</summary>
    [GeneratedRegex(
        """^(?:[\w!#$%&'*+/=?^`{|}~-]+(?:\.[\w!#$%&'*+/=?^`{|}~-]+)*|"(?:[^"\\\r\n]|\\.)*")@(?:(?:[a-z0-9](?:[a-z0-9-]*[a-z0-9])?\.)+[a-z0-9](?:[a-z0-9-]*[a-z0-9])?|\[[0-9a-z.:-]+\])\z""",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant | RegexOptions.ECMAScript)]
    private static partial Regex address();
}
