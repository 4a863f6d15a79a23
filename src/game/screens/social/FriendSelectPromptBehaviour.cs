/*
 * Gathers the friends whose rows are switched on, lets the player send while there is at least
 * one, and resolves the prompt with them.
 */
using vantrel.social.friends;
using vrk.core.ui.prompts;
using vrk.engine.ui;

namespace vantrel.social;

/// <summary>Collects whom the player chooses.</summary>
public sealed class FriendSelectPromptBehaviour : PromptBehaviour<FriendSelectPrompt>
{
    private readonly List<Friend> selectedFriendData = [];

    /// <summary>For nothing to send to.</summary>
    [Authored]
    private Selectable send = null!;

    public void UpdateSelectFriends(Friend friend, bool isChosen)
    {
        // Taken out first, so that a friend who is chosen twice stands here once.
        selectedFriendData.Remove(friend);

        if (isChosen)
        {
            selectedFriendData.Add(friend);
        }

        send.Interactable = selectedFriendData.Count > 0;
    }

    /// <summary>
    /// Hands over a copy: rows that are destroyed later still remove their friends from the list
    /// here.
    /// </summary>
    public void Event_Resolve() => Prompt!.Resolve([.. selectedFriendData]);

    public void Event_Dismiss() => Prompt!.Dismiss();

    protected override void OnStarted() => send.Interactable = false;
}
