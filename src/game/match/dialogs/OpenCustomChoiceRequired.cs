using System.Collections;
using vrk.core.match.selection.choices;

namespace vantrel.match.dialogs;

/// <summary>Has the dialog ask for one of several options.</summary>
public class OpenCustomChoiceRequired(ICustomChoice choice) : Command
{
    protected sealed override IEnumerator execute()
    {
        Finder.FindOrThrow<RevealDialogInstantiator>().Ask(choice);
        yield break;
    }
}
