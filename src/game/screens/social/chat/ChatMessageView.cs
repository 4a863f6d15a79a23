using System.Globalization;
using vantrel.ui.values;
using vrk.engine.drawing;
using vrk.engine.text;
using vrk.engine.ui;

namespace vantrel.social.chat;

/// <summary>Shows one line of a conversation: what the player has said on the right, what a friend has on the left.</summary>
public sealed class ChatMessageView : ClockSubscriber<VantrelChatMessage>
{
    /// <summary>For the time: its colour and itself.</summary>
    [Authored]
    private string dateFormat = "<color=#{0}><size=18><i>({1})</i></size></color>";

    /// <summary>For the one who speaks: their colour and their name. Empty where their side says it.</summary>
    [Authored]
    private string nameFormat = "<color=#{0}>{1}</color> ";

    [Authored]
    private bool doShow = true;

    [Authored]
    private Color timeStampMessageColor = Color.White;

    [Authored]
    private Color systemMessageColor = Color.White;

    /// <summary>For what hasn't arrived.</summary>
    [Authored]
    private Color failureColor = Color.White;

    [Authored]
    private Color selfNameColor = Color.White;

    [Authored]
    private Color otherNameColor = Color.White;

    /// <summary>What happens for messages that aren't only words.</summary>
    [Authored]
    private List<PurposeSpecificEvent> purposeSpecificEvents = [];

    [Authored]
    private Text text = null!;

    /// <summary>Puts the line on its side.</summary>
    [Authored]
    private LayoutGroup? sides;

    /// <summary>As wide as the words, up to a point at which they break into lines.</summary>
    [Authored]
    private LayoutItem? bubble;

    [Authored]
    private float mostWidth = 440;

    /// <summary>What the bubble keeps free beside the words.</summary>
    [Authored]
    private float padding = 36;

    /// <summary>What lies behind the words of the player, and of others.</summary>
    [Authored]
    private SceneObject? own;

    [Authored]
    private SceneObject? other;

    protected override void modelChanged()
    {
        base.modelChanged();

        foreach (var purpose in purposeSpecificEvents)
        {
            if (purpose.PurposeName == Model!.Purpose)
            {
                purpose.PurposeEvent.Invoke();
            }
        }
    }

    protected override void render(VantrelChatMessage message)
    {
        var isSaid = message.SenderNameVisible;
        var body = message.Purpose == Purposes.Deck ? L.LT("social.linkeddeck.message.body") : Markup.Escape(message.Message);
        var saidAt = message.TimestampAsLocalDateTime;
        var clock = saidAt.Date == Engine.Current.Host.Now.LocalDateTime.Date ? PlayersClock.Write(saidAt) : PlayersClock.WriteWithDate(saidAt);
        var time = doShow ? string.Format(CultureInfo.InvariantCulture, dateFormat, hex(timeStampMessageColor), clock.Replace(' ', '\u00A0')) : "";
        var name = isSaid && nameFormat.Length > 0
            ? string.Format(
                CultureInfo.InvariantCulture, nameFormat, hex(message.Outgoing ? selfNameColor : otherNameColor),
                Markup.Escape(message.Sender?.Screenname ?? ""))
            : "";
        var words = isSaid ? body : $"<color=#{hex(message.HasFailed ? failureColor : systemMessageColor)}><i>{body}</i></color>";
        text.Value = $"{name}{words} {time}";

        if (bubble.Exists())
        {
            bubble.PreferredWidth = MathF.Min(text.Measure(LayoutAxis.Horizontal).Preferred + padding + 1, mostWidth);
        }

        if (sides.Exists())
        {
            sides.Align = isSaid ? (message.Outgoing ? Alignment.Top | Alignment.Right : Alignment.Top | Alignment.Left) : Alignment.Top;
        }

        if (own.Exists() && other.Exists())
        {
            own.SetActive(isSaid && message.Outgoing);
            other.SetActive(isSaid && !message.Outgoing);
        }
    }

    private static string hex(Color color) =>
        string.Create(
            CultureInfo.InvariantCulture, $"{(int)MathF.Round(color.R * 255):X2}{(int)MathF.Round(color.G * 255):X2}{(int)MathF.Round(color.B * 255):X2}");

    public sealed class PurposeSpecificEvent
    {
        [Authored]
        public string PurposeName { get; set; } = "";

        [Authored]
        public SceneEvent PurposeEvent { get; } = new();
    }
}
