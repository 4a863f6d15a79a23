using vantrel.social.friends;
using vrk.core.binding.lists;
using vrk.engine.ui;

namespace vantrel.social.chat;

/// <summary>Shows a conversation: its latest lines, and more of them when the player looks back.</summary>
public sealed class ChatListRenderer : VersionedSubscriber<ChatData>
{
    /// <summary>How many more lines are shown at a time.</summary>
    private const int step = 40;

    /// <summary>What the window keeps free above and below its contents.</summary>
    private const float edges = 18;

    /// <summary>How many of the last lines show the cards that they name at once.</summary>
    [Authored]
    public int PreviousChatMessageCardsToRender { get; set; } = 5;

    [Authored]
    private ScrollArea area = null!;

    /// <summary>Has a copy of its template for each line.</summary>
    [Authored]
    private ProviderInstantiator rows = null!;

    /// <summary>At least as high as what is in sight, so that the newest line stands at the bottom.</summary>
    [Authored]
    private LayoutItem lines = null!;

    private Friend? friend;
    private int first;
    private float height;
    private bool looksBack;
    private bool staysAtEnd;

    public VersionedList<DataComposition> ChatListItems { get; } = [];

    protected override void start() => rows.Model = ChatListItems;

    /// <summary>Whoever comes back to it reads first what was written meanwhile.</summary>
    protected override void onEnable() => (height, staysAtEnd, looksBack) = (0, true, false);

    protected override void dirtyUpdate()
    {
        var messages = Model!.ActiveChatMessages;

        if (Model.ActiveChatFriend != friend)
        {
            friend = Model.ActiveChatFriend;
            first = Math.Max(0, messages.Count - step);
            (height, staysAtEnd, looksBack) = (0, true, false);
        }
        else if (messages.Count - first > 2 * step && area.VerticalPosition < 0.01f)
        {
            first = messages.Count - step;
        }

        show(messages);
    }

    protected override void update()
    {
        base.update();

        if (!area.Content.Exists() || Model is null)
        {
            return;
        }

        if (area.Viewport.Exists())
        {
            lines.MinHeight = area.Viewport.Size.Y - edges;
        }

        var now = area.Content.Size.Y;

        // What the player reads stays where it is.
        if (looksBack && now > height)
        {
            area.GrewAbove(now - height);
            looksBack = false;
        }
        else if (staysAtEnd && now != height)
        {
            area.VerticalPosition = 0;
        }

        height = now;
        staysAtEnd = area.VerticalPosition < 0.01f || now <= lines.MinHeight + edges + 1;

        if (first > 0 && !looksBack && area.VerticalPosition > 0.98f)
        {
            looksBack = true;
            first = Math.Max(0, first - step);
            show(Model.ActiveChatMessages);
        }
    }

    private void show(IReadOnlyList<VantrelChatMessage> messages)
    {
        // Mostly there is one more.
        if (ChatListItems.Count == messages.Count - first - 1 && ChatListItems.Count > 0 && ChatListItems[0] == messages[first].Composition)
        {
            ChatListItems.Add(messages[^1].Composition!);
        }
        else if (ChatListItems.Count != messages.Count - first || (ChatListItems.Count > 0 && ChatListItems[0] != messages[first].Composition))
        {
            ChatListItems.Set(messages.Skip(first).Select(static message => message.Composition!));
        }
    }
}
