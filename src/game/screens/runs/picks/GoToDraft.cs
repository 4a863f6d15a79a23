using System.Collections;
using vantrel.cards;
using vantrel.context;
using vantrel.navigation;

namespace vantrel.runs.picks;

/// <summary>Leads the player to where they pick cards, and ends once they have left that screen.</summary>
public sealed class GoToDraft(GameModes mode) : Command
{
    public const string ContextName = "DraftContext";

    protected override IEnumerator execute()
    {
        ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: false);
        var context = ContextObjectUtil.CreateContextObject(ContextName);
        context.Add(new GameMode { Mode = mode });
        yield return new VisitScreen(VtrScenes.Draft, () => ContextObjectUtil.GetContextObject(ContextName) != context);

        if (ContextObjectUtil.GetContextObject(ContextName) == context)
        {
            ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: false);
        }
        else if (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Draft && mode != GameModes.Event)
        {
            // The run has ended elsewhere. From a tournament's draft the tournament leads on.
            yield return new GoToLanding();
        }
    }
}
