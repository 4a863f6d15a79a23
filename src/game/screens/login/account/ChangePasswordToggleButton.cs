using vrk.engine.ui;

namespace vantrel.login.account;

/// <summary>Has the toggle on its object show what is written in a field for a password.</summary>
public sealed class ChangePasswordToggleButton : Component
{
    [Authored]
    private InputField inputText = null!;

    protected override void OnStarted() => this.GetComponentOrThrow<Toggle>().OnChanged.AddListener(show);

    private void show(bool isOn) => inputText.IsPassword = !isOn;
}
