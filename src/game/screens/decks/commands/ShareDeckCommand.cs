using System.Collections;
using vantrel.notices;
using vantrel.prompts;
using vantrel.social;
using vantrel.social.chat;
using vantrel.social.friends;
using vrk.core.device;

namespace vantrel.decks.commands;

/// <summary>Copies a deck list, for the player to send it to whomever they like, and sends it to those friends whom they choose.</summary>
/// <param name="deckToShare">The deck's list.</param>
/// <param name="forFriends">The same for those who play; null if that is no different.</param>
public sealed class ShareDeckCommand(string deckToShare, string? forFriends = null) : Command
{
    protected override IEnumerator execute()
    {
        Clipboard.SetText(deckToShare);
        Toaster.Tell("decks.copied");

        if (!Finder.TryFind(out IVantrelSocialProvider? friends) || friends.Bulwarked || friends.OnlineFriends.Count == 0)
        {
            yield break;
        }

        var choice = new FriendSelectPrompt(new DataComposition(
            new FriendsData(new(friends.Friends), new(friends.IncomingFriendInvites), friends.CurrentChallenge),
            new BasicName(L.LT("social.friendselect.header"))));
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, choice);

        foreach (var friend in choice.Result ?? [])
        {
            if (friends.OnlineFriends.Contains(friend))
            {
                VantrelChatProvider.Find().SendPrivateMessage(friend.AccountID, forFriends ?? deckToShare, Purposes.Deck);
            }
        }
    }
}
