using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.ui.texts;

/// <summary>Says in words whether the toggle in which it stands is on.</summary>
public sealed class ToggleText : Component
{
    /// <summary>The key of the text.</summary>
    [Authored]
    private string onToken = "value.on.token";

    /// <inheritdoc cref="onToken"/>
    [Authored]
    private string offToken = "value.off.token";

    private Toggle? toggle;

    protected override void OnStarted()
    {
        toggle = Object.GetComponentInParents<Toggle>();

        if (toggle.Exists())
        {
            toggle.OnChanged.AddListener(show);
            show(toggle.IsOn);
        }
    }

    protected override void OnDestroyed()
    {
        if (toggle.Exists())
        {
            toggle.OnChanged.RemoveListener(show);
        }
    }

    private void show(bool isOn) => this.GetComponentOrThrow<Text>().Key = isOn ? onToken : offToken;
}
