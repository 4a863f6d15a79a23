/*
 * Drives the friends panel: update shows or hides it to match ChatData.ShowFriends, and the public
 * methods send messages, remove friends, block inviters and ask for new friends. What needs the
 * player's consent goes through confirm, a coroutine that acts only after a yes. start has to run
 * before the rest, because it finds both providers.
 */
using System.Collections;
using vantrel.prompts;
using vantrel.social.chat;
using vantrel.social.friends;
using vrk.core.social.messages;
using vrk.engine.content;
using vrk.engine.ui;

namespace vantrel.social;

/// <summary>What the player can do in the panel of their friends.</summary>
public sealed class ContactList : Subscriber<ChatData>
{
    [Authored]
    private SceneObject viewRoot = null!;

    /// <summary>Shows as long as nobody knows who is there.</summary>
    [Authored]
    private SceneObject? connectingText;

    private IVantrelSocialProvider socialProvider = null!;
    private VantrelChatProvider chatProvider = null!;

    /// <summary>Whom the player has asked to be friends, as they have written it, until there is such a player: it may lack only a letter.</summary>
    public string CurrentFriendRequestName { get; private set; } = "";

    private Friend? friend => Model?.ActiveChatFriend;

    public void Event_PromptToAddFriend() => CommandUtil.Execute(askWhom());

    /// <summary>For the field in which the player writes, and the button beside it.</summary>
    public void SendChatMessage(InputField field)
    {
        // The words come from the saved draft, not from the field, and have to be read before both
        // are emptied below. Marks go before Trim, so "<b> </b>" ends up empty and isn't sent.
        var text = VantrelChatMessage.WithoutMarks(Model!.SavedMessageInput).Trim();
        field.Text = "";
        Model.SavedMessageInput = "";

        if (text.Length > 0 && friend is { } receiver)
        {
            chatProvider.SendPrivateMessage(receiver.AccountID, text, purpose: null);
        }
    }

    public void RemoveFriend()
    {
        if (friend is { } removed)
        {
            // Hiding the chat clears the selection from which friend is read, so everything after
            // this uses the captured removed.
            Model!.HideChat();

            // They may have ended it themselves while the player talked to them.
            if (socialProvider.GetFriendByAccountID(removed.AccountID) is null)
            {
                return;
            }

            CommandUtil.Execute(confirm(
                L.LT("social.removefriend.text", removed.Screenname), "social.removefriend.remove", () => socialProvider.RemoveFriend(removed)));
        }
    }

    public void BlockInviter(FriendInvite invitation)
    {
        Model!.HideChat();
        // Without a yes, the invitation is neither rejected nor blocked; only the conversation has
        // been closed.
        CommandUtil.Execute(confirm(L.LT("social.blockfriend.text", invitation.Inviter.Screenname), "social.blockfriend.title", () =>
        {
            socialProvider.RejectIncomingFriendInvite(invitation);
            socialProvider.BlockUser(invitation.Inviter);
        }));
    }

    protected override void start()
    {
        // Starting hidden lets the first update notice a difference if the list is already meant
        // to be open.
        viewRoot.SetActive(false);
        socialProvider = Finder.FindOrThrow<IVantrelSocialProvider>();
        chatProvider = VantrelChatProvider.Find();
    }

    protected override void update()
    {
        // Compares with what is on screen, so the request goes out once per opening or closing and
        // not in each frame.
        if (Model is { } chat && viewRoot.ActiveSelf != chat.ShowFriends)
        {
            viewRoot.SetActive(chat.ShowFriends);

            // Whoever wasn't told before may be told now.
            socialProvider.Request();
        }

        if (connectingText.Exists())
        {
            connectingText.SetActive(!chatProvider.Initialized || !socialProvider.Initialized);
        }
    }

    private static IEnumerator confirm(string question, string title, Action deed)
    {
        // The result is read only after the prompt has been displayed; deed runs at most once.
        var prompt = BinaryPrompt.BeforeLoss(question, "prompt.generic.no", "prompt.generic.yes", title);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, prompt);

        if (prompt.Result)
        {
            deed();
        }
    }

    private IEnumerator askWhom()
    {
        // The test passes only text with '@' or '+' that isn't one of the player's own names. The
        // name of a request that hasn't succeeded is handed in again.
        var prompt = new DismissableTextPromptWithData(
            "social.addfriend.description",
            "social.addfriend.decline",
            "social.addfriend.accept",
            "social.addfriend.placeholderText",
            "social.addfriend",
            static text => (text.Contains('@') || text.Contains('+')) && !SelfNames.Has(text),
            CurrentFriendRequestName);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, prompt);

        if (prompt.Result is not { Length: > 0 } typed)
        {
            yield break;
        }

        // Drops white space inside the name too: "ann +12" becomes "ann+12".
        var name = string.Concat(typed.Where(static letter => !char.IsWhiteSpace(letter)));
        // Kept before sending, so that it outlasts a failure; only the success callback empties
        // it.
        CurrentFriendRequestName = name;
        socialProvider.SendOutgoingFriendInvite(name, () =>
        {
            CurrentFriendRequestName = "";
            CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt("social.friendRequest.sent", name)));
        });
    }
}
