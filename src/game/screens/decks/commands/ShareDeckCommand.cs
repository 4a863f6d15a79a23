using System.Collections;
using vantrel.notices;
using vrk.core.device;

namespace vantrel.decks.commands;

/// <summary>Copies a deck list, for the player to send it to whomever they like.</summary>
public sealed class ShareDeckCommand(string deckToShare) : Command
{
    protected override IEnumerator execute()
    {
        Clipboard.SetText(deckToShare);
        Toaster.Tell("decks.copied");
        yield break;
    }
}
