namespace vantrel.match.totems.preview;

/// <summary>Says what can be tried with a totem where it is only looked at.</summary>
public sealed class TotemPreviewButtonData : Component
{
    [Authored]
    private PreviewButton[] previewButtonsData = [];

    public IReadOnlyList<PreviewButton> PreviewButtonsData => previewButtonsData;

    protected override void OnStarted()
    {
        if (Finder.TryFind(out TotemPreviewButtonManager? manager))
        {
            manager.SetupPreviewButtons(this);
        }
    }

    public sealed class PreviewButton
    {
        /// <summary>The key of a text.</summary>
        [Authored]
        public string PreviewLocKey { get; set; } = "";

        /// <summary>The icon beside it.</summary>
        [Authored]
        public string Icon { get; set; } = "";

        [Authored]
        public SceneEvent OnClick { get; } = new();
    }
}
