using System.Collections;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.dialogs;

/// <summary>Closes the list of cards that the player was shown, if they haven't done so.</summary>
[method: MessageCommandConstructor]
public sealed class RevealClosedCommand(RevealClosed message) : Command
{
    public override string ToString() => $"RevealClosed: {message.RevealID}";

    protected override IEnumerator execute()
    {
        if (Finder.TryFind(out RevealDialogInstantiator? dialogs))
        {
            dialogs.CloseCardList();
        }

        yield break;
    }
}
