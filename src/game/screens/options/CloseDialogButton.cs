using System.Collections;
using vantrel.animation;

namespace vantrel.options;

/// <summary>Closes a dialog, after its last animation if it has one.</summary>
public sealed class CloseDialogButton : Component
{
    [Authored]
    private SceneObject? dialog;

    /// <summary>Whether the dialog is destroyed. If not, it can be opened again.</summary>
    [Authored]
    private bool destroyDialog;

    [Authored]
    private TriggeredBlockingAnimation? blockingAnim;

    private bool closing;

    public void CloseDialog() => CommandUtil.Execute(closeDialog());

    private IEnumerator closeDialog()
    {
        if (closing)
        {
            yield break;
        }

        closing = true;

        if (blockingAnim.Exists())
        {
            yield return blockingAnim.TriggerAndBlock();
        }

        if (dialog.Exists())
        {
            if (destroyDialog)
            {
                dialog.Destroy();
            }
            else
            {
                dialog.SetActive(false);
            }
        }

        closing = false;
    }
}
