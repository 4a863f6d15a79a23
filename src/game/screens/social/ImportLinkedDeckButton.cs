using vantrel.navigation;
using vantrel.social.chat;

namespace vantrel.social;

/// <summary>Takes the deck that a message brings.</summary>
public sealed class ImportLinkedDeckButton : Subscriber<VantrelChatMessage>
{
    public void Event_ImportDeck()
    {
        if (Model is not { Purpose: Purposes.Deck })
        {
            return;
        }

        if (VantrelChatProvider.Find().ChatData is { } chat && VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Playmat)
        {
            chat.HideChat();
            chat.ShowFriends = false;
        }

        CommandUtil.Execute(new ImportLinkedDeckCommand(Model.Message));
    }
}
