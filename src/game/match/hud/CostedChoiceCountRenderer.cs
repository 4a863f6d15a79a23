/*
 * Counts at each update how often its entity occurs among the picks of the current choice, and
 * writes the number when it has changed.
 */
using System.Globalization;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.engine.drawing;

namespace vantrel.match.hud;

/// <summary>Shows how often the player has chosen something in the open question.</summary>
public sealed class CostedChoiceCountRenderer : Subscriber<EntityComponent>
{
    [Authored]
    private Text textArea = null!;

    private Selection selection = null!;
    /// <summary>
    /// No count is negative, so the first one is written even if it is 0.
    /// </summary>
    private int cachedCount = -1;

    protected override void start() => selection = Selection.Get();

    protected override void update()
    {
        base.update();

        // Without a list to count in, the last text stays.
        if (Model is null || selection.CurrentChoice is not IEntityListSelection choice)
        {
            return;
        }

        var count = 0;

        for (var i = 0; i < choice.PreviousSelections.Count; i++)
        {
            // Picks of A, B and A again give ×2 at A and ×1 at B.
            count += choice.PreviousSelections[i] == Model.EntityID ? 1 : 0;
        }

        if (count != cachedCount)
        {
            cachedCount = count;
            textArea.Value = string.Create(CultureInfo.InvariantCulture, $"×{count}");
        }
    }
}
