/*
 * Keeps a PuzzlesContext in a named context object over many frames, and cleans it up once the
 * player has left.
 */
using System.Collections;
using vantrel.context;
using vantrel.navigation;

namespace vantrel.puzzles;

/// <summary>Keeps in mind what the player does among the puzzles, until they leave them.</summary>
public sealed class CreatePuzzlesContext : Command
{
    public const string ContextName = "PuzzlesContext";

    protected override IEnumerator execute()
    {
        var context = ContextObjectUtil.CreateContextObject(ContextName);
        context.Add(new PuzzlesContext());

        // If Landing is still current when this starts, the next loop would end at once and take
        // the context with it.
        while (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing)
        {
            yield return null;
        }

        while (VtrScenesUtil.GetCurrentVtrScene() is var scene && (scene == VtrScenes.Puzzles || VtrScenesUtil.ComesWithMatches(scene)))
        {
            yield return null;
        }

        ContextObjectUtil.CleanupContextObject(ContextName, context);
    }
}
