using System.Globalization;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.ui.text;

/// <summary>Tells whether a text is empty: once as it starts, and whenever that changes. A missing text is empty.</summary>
public sealed class EventsOnTextEmpty : Component
{
    [Authored]
    private Text? checkText;

    private bool wasEmpty;

    [Authored]
    public SceneEvent<bool> OnTextEmpty { get; } = new();

    private bool isEmpty => !checkText.Exists() || checkText.Value.Length == 0;

    protected override void OnStarted() => tell();

    protected override void OnFrame()
    {
        if (isEmpty != wasEmpty)
        {
            tell();
        }
    }

    private void tell()
    {
        wasEmpty = isEmpty;
        OnTextEmpty.Invoke(wasEmpty);
    }
}

/// <summary>Empties the text on its object when that goes out of sight, so that nothing old shows when it comes back.</summary>
public sealed class ClearLabelOnDisable : Component
{
    protected override void OnDisabled() => this.GetComponentOrThrow<Text>().Value = "";
}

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

/// <summary>Counts the minutes and seconds since it came into sight.</summary>
public sealed class ElapsedTimeCounter : Component
{
    private Text text = null!;
    private double startTime;
    private int shown = -1;

    protected override void OnStarted()
    {
        text = this.GetComponentOrThrow<Text>();
        startTime = Time.Now;
    }

    protected override void OnFrame()
    {
        var seconds = (int)(Time.Now - startTime);

        if (seconds != shown)
        {
            shown = seconds;
            text.Value = string.Format(CultureInfo.CurrentCulture, "{0}:{1:D2}", seconds / 60, seconds % 60);
        }
    }
}
