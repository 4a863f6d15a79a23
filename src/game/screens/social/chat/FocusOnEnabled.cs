using System.Collections;
using vrk.core.application;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.social.chat;

/// <summary>The player can write at once where a field appears, unless a dialog lies before it.</summary>
public sealed class FocusOnEnabled : Component
{
    [Authored]
    private InputField text = null!;

    /// <summary>Where a keyboard would come up and hide half of the screen.</summary>
    [Authored]
    private bool exceptOnMobile;

    protected override void OnEnabled()
    {
        if (!exceptOnMobile || !VRKApplication.isMobilePlatform)
        {
            StartTask(focus());
        }
    }

    private IEnumerator focus()
    {
        yield return null;

        if (EventSystem.Current.IsSelectionAllowed(text))
        {
            text.Edit();
        }
    }
}
