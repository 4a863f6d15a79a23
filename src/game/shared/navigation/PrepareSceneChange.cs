using System.Collections;
using vantrel.cards.archetypes;
using vantrel.content;
using vantrel.preferences;
using vrk.core.archetypes;

namespace vantrel.navigation;

/// <summary>
/// What is done between two screens of a player who is signed in: what they have seen is saved, and content that the server has
/// changed is put in place while no screen shows it.
/// </summary>
/// <param name="leavesScreen">Whether the old screen goes before the new one is there.</param>
public sealed class PrepareSceneChange(bool leavesScreen = true) : Command
{
    protected override IEnumerator execute()
    {
        // Nobody has to wait for that.
        CommandUtil.Execute(Finder.FindOrThrow<VtrCloudPrefsProvider>().Save());
        yield return Finder.FindOrThrow<DynamicContentProvider>().ApplyPending(leavesScreen);

        // A match can call players who have just signed in, before they know any card.
        if (Archetypes.Find() is { Initialized: true } archetypes)
        {
            ArchetypeUtil.UpdateArchetypeCardDictionary(archetypes);
        }
    }
}
