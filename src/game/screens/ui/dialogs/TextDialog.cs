using vrk.core.matchmaking;
using vrk.engine.drawing;

namespace vantrel.ui.dialogs;

/// <summary>A dialog that can be cancelled, and with it a match for which the player still waits.</summary>
public sealed class TextDialog : Dialog
{
    [Authored]
    public bool DisplayCancel { get; set; } = true;

    /// <summary>Whether there is nothing to cancel, so that the button only says "OK".</summary>
    [Authored]
    public bool DisplayOKForCancel { get; set; }

    [Authored]
    private SceneObject cancelButton = null!;

    [Authored]
    private Text? cancelLabel;

    /// <summary>What led here comes back when the player cancels.</summary>
    [Authored]
    private SceneObject? queuesButtons;

    public void cancelClicked()
    {
        if (queuesButtons.Exists())
        {
            queuesButtons.SetActive(true);
        }

        if (Finder.TryFind(out MatchmakingProvider? matchmaking) && matchmaking.Current is { Status: Statuses.Waiting })
        {
            matchmaking.TryCancelRequest();
        }

        Confirm();
        this.SetActive(false);
    }

    protected override void OnCreated() => show();

    protected override void OnFrame() => show();

    private void show()
    {
        cancelButton.SetActive(DisplayCancel);

        if (cancelLabel.Exists())
        {
            cancelLabel.Key = DisplayOKForCancel ? "prompt.generic.okay" : "actionButton.cancel";
        }
    }
}

/// <summary>Confirms a dialog from elsewhere.</summary>
public sealed class ErrorButton : Component
{
    [Authored]
    private TextDialog panel = null!;

    public void OnClick() => panel.Confirm();
}
