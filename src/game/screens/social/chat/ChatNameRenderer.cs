using vrk.engine.drawing;
using vrk.protocol;

namespace vantrel.social.chat;

/// <summary>Names the one who has said something, above the first of their lines.</summary>
public sealed class ChatNameRenderer : Subscriber<VantrelChatMessage>
{
    /// <summary>Whether only the first of several lines has the name.</summary>
    [Authored]
    private bool hideFirst = true;

    [Authored]
    private Color selfColor = Color.White;

    [Authored]
    private Color otherColor = Color.White;

    protected override void modelChanged()
    {
        var text = this.GetComponentOrThrow<Text>();
        Object.SetActive(Model!.SenderNameVisible && (Model.First || !hideFirst));
        text.Value = Model.Sender?.Screenname ?? "";
        text.Tint = Model.Outgoing ? selfColor : otherColor;
    }
}
