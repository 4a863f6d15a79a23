using vrk.core.binding.instantiation;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.totems.preview;

/// <summary>Has a button for each thing that can be tried with the totem that is shown. One plays at a time.</summary>
public sealed class TotemPreviewButtonManager : Component
{
    private readonly List<SceneObject> buttons = [];

    [Authored]
    private SubscriptionProvider buttonPrefab = null!;

    /// <summary>That of the buttons, where there is one.</summary>
    [Authored]
    private ScrollBar? buttonScrollbar;

    private bool isAnimating;

    /// <summary>They take the place of those of another totem.</summary>
    public void SetupPreviewButtons(TotemPreviewButtonData totem)
    {
        buttons.ForEach(Destruction.Destroy);
        buttons.Clear();
        isAnimating = false;

        foreach (var entry in totem.PreviewButtonsData)
        {
            var button = InstantiateUtil.Instantiate(buttonPrefab, Transform, zeroTransform: false);
            button.Object.SetActive(true);
            button.Data = new DataComposition(new BasicName(L.LT(entry.PreviewLocKey)));
            button.Object.GetComponentInChildren<TotemPreviewButton>()!.Show(entry.Icon, () => PreviewButtonClick(entry.OnClick));
            buttons.Add(button.Object);
        }

        if (buttonScrollbar.Exists())
        {
            buttonScrollbar.Value = 1;
        }
    }

    public void PreviewButtonClick(SceneEvent onClick)
    {
        if (!isAnimating)
        {
            isAnimating = true;
            onClick.Invoke();
        }
    }

    /// <summary>The totem has come to rest.</summary>
    internal void Finish() => isAnimating = false;

    /// <summary>A totem that goes with the screen doesn't tell how it ends.</summary>
    protected override void OnDisabled() => isAnimating = false;

    protected override void OnStarted()
    {
        // The totem may have been there before.
        if (buttons.Count == 0 && Finder.TryFind(out TotemPreviewButtonData? totem))
        {
            SetupPreviewButtons(totem);
        }
    }
}

/// <summary>For the button's template.</summary>
public sealed class TotemPreviewButton : Component
{
    [Authored]
    private Button previewButton = null!;

    [Authored]
    private Icon icon = null!;

    internal void Show(string sign, Action onClick)
    {
        icon.Symbol = sign;
        previewButton.OnClick.AddListener(onClick);
    }
}

/// <summary>Stands beside a totem's animator, whose clips tell it when they have ended.</summary>
public sealed class TotemPreviewAnimListener : Component
{
    private TotemPreviewButtonManager? manager;

    public void Event_SetBoolFalse_Preview()
    {
        if (manager.Exists() || Finder.TryFind(out manager))
        {
            manager.Finish();
        }
    }
}
