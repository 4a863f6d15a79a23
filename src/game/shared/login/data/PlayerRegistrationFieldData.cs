namespace vantrel.login.data;

/// <summary>What the player has written into the form for a new account. <see cref="DataComponent.Clone"/> keeps a state of it.</summary>
public sealed class PlayerRegistrationFieldData : DataComponent
{
    public string? EmailAddressText { get; set; }

    public string? PasswordText { get; set; }

    public string? ConfirmPasswordText { get; set; }

    public string? ScreenNameText { get; set; }

    /// <summary>The form begins with the name that the account has already.</summary>
    public bool PopulateScreenNameFromAccount { get; set; } = true;
}
