using vantrel.prompts;
using vrk.core.application;
using vrk.core.chat;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.social.chat;

/// <summary>
/// Opens the short conversation again for whoever writes on after they have sent their answer. The match would take their words for its keys, and end
/// their turn. They are back at it once they use the mouse, or a key that writes nothing.
/// </summary>
public sealed class WriteOn : Component
{
    /// <summary>Has the conversation.</summary>
    [Authored]
    private SceneObject window = null!;

    [Authored]
    private InputField text = null!;

    private VantrelChatProvider chat = null!;
    private bool mayWriteOn;

    /// <summary>The frame in which the answer was sent. What was typed in it belongs to that.</summary>
    private int sentIn;
    private Vector2 mouse;

    /// <summary>With what the conversation has opened again.</summary>
    private string begun = "";

    protected override void OnStarted()
    {
        chat = VantrelChatProvider.Find();
        chat.OnPrivateMessageSent += noteSent;
    }

    protected override void OnDestroyed()
    {
        if (chat.Exists())
        {
            chat.OnPrivateMessageSent -= noteSent;
        }
    }

    protected override void OnLateFrame()
    {
        if (mayWriteOn && Time.Frame > sentIn)
        {
            listen();
        }
        else if (begun.Length > 0 && !window.ActiveInHierarchy)
        {
            // Whoever closes it at once had pressed a key of the match.
            if (chat.ChatData is { } data && data.SavedMessageInput == begun)
            {
                data.SavedMessageInput = "";
            }

            begun = "";
        }
    }

    /// <summary>Where keys are on the screen, they go with the conversation.</summary>
    private void noteSent(IPrivateChatMessage sent)
    {
        (mayWriteOn, sentIn, mouse) = (chat.Collapsed && !VRKApplication.isMobilePlatform, Time.Frame, Engine.Current.Input.Mouse.Position);

        if (mayWriteOn)
        {
            askForLetters();
        }
    }

    private void listen()
    {
        var keyboard = Engine.Current.Input.Keyboard;
        var typed = keyboard.TypedText.TrimStart();
        var isWriting = typed.Length > 0 || keyboard.Composition.Text.Length > 0;

        if (chat.ChatData is not { ShowFriends: false, ChatShown: false, LastActiveChatFriend: { } friend } data || (!isWriting && isBackAtMatch()))
        {
            mayWriteOn = false;
            keyboard.EndText();
        }
        else if (isWriting)
        {
            mayWriteOn = false;
            data.Talk(friend, shortly: true);
            window.SetActive(true);
            text.Text = begun = typed;
            text.Edit();
        }
        else
        {
            askForLetters();
        }
    }

    /// <summary>Keys give them only to whoever has done so.</summary>
    private void askForLetters() => Engine.Current.Input.Keyboard.BeginText(ScreenPoints.AreaOf((RectTransform)window.Transform));

    private bool isBackAtMatch()
    {
        var events = EventSystem.Current;

        // A hand that leaves the mouse may touch it once more.
        if (!events.Exists()
            || events.IsCovered((int)VantrelModalScope.Notifications)
            || InputDetector.Current!.GetAnyMouseButtonDown()
            || Vector2.Distance(Engine.Current.Input.Mouse.Position, mouse) > events.DragThreshold)
        {
            return true;
        }

        foreach (var (key, _) in Engine.Current.Input.Keyboard.Strokes)
        {
            if (key is (>= Key.Escape and <= Key.F12) or Key.Tab or Key.Return or Key.PadEnter or Key.Space or (>= Key.LeftArrow and <= Key.DownArrow))
            {
                return true;
            }
        }

        return false;
    }
}
