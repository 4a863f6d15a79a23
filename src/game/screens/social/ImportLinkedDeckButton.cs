/*
 * Passes the text of a deck message to ImportLinkedDeckCommand, and ignores a press on any other
 * message.
 */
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

        // During a match the friends stay open, as the command merely refuses there.
        if (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Playmat)
        {
            VantrelChatProvider.Find().ChatData?.Close();
        }

        CommandUtil.Execute(new ImportLinkedDeckCommand(Model.Message));
    }
}
