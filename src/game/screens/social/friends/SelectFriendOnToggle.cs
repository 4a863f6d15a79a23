using vantrel.social.chat;
using vrk.core.data;
using vrk.engine.ui;
using vrk.protocol;

namespace vantrel.social.friends;

/// <summary>A row of the friends' list, which is on while its conversation is open.</summary>
public sealed class SelectFriendOnToggle : VersionedView<SelectedData>
{
    private VantrelChatProvider chat = null!;
    private SubscriptionProvider row = null!;
    private Toggle toggle = null!;
    private DataComposition? shown;

    /// <summary>The list shows somebody else in its rows as it scrolls.</summary>
    protected override ulong currentModelVersion => base.currentModelVersion + Versions.Of(row.Data != shown);

    /// <summary>For the toggle, when it changes.</summary>
    public void SelectFriend()
    {
        if (toggle.IsOn && row.Data is { } data && !data.Has<FriendInvite>())
        {
            chat.ChatData!.Talk(data.GetOne<Friend>());
        }

        // A second press leaves the conversation open.
        toggle.SetQuietly(row.Data is not null && Model!.Selected == row.Data);
    }

    protected override void OnStarted()
    {
        chat = VantrelChatProvider.Find();
        toggle = this.GetComponentOrThrow<Toggle>();
        row = Object.GetComponentInParents<SubscriptionProvider>()!;
        base.OnStarted();
    }

    protected override void OnFrame()
    {
        Model = chat.ChatData?.Composition!.GetOne<SelectedData>();
        base.OnFrame();
    }

    protected override void dirtyUpdate()
    {
        var hasClosed = toggle.IsOn && shown == row.Data && Model!.Selected is null;
        shown = row.Data;
        toggle.SetQuietly(shown is not null && Model!.Selected == shown);

        // Keys were in the conversation, and go on at whom it was with.
        if (hasClosed && EventSystem.Current is var keys && keys.Exists() && !(keys.Selected.Exists() && keys.Selected.ActiveInHierarchy))
        {
            toggle.Select();
        }
    }
}
