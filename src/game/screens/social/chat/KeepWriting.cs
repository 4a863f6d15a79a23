using vrk.core.application;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.social.chat;

/// <summary>
/// Whoever has begun to write goes on with that after a click on something else. In a match the rest of their words would be taken for its keys, and end
/// the turn.
/// </summary>
public sealed class KeepWriting : Component
{
    [Authored]
    private InputField text = null!;

    protected override void OnFrame()
    {
        // A keyboard on the screen would come up again after each touch of the board.
        if (text.Text.Length > 0 && !VRKApplication.isMobilePlatform && !EventSystem.Current!.Selected.Exists() && EventSystem.Current.IsSelectionAllowed(text))
        {
            text.Edit();
        }
    }
}
