/*
 * Switches objects on while the current choice is among entities and either a forced one isn't
 * chosen yet or a taunt attacker is still unblocked. OnFrame works this out anew each time, and
 * Event_CallOut passes a call on to the same TauntSelectionStatus.
 */
using vantrel.match.selection.combat;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.hints;

/// <summary>Shows objects as long as the player can't go on, since somebody has to attack or to be blocked first.</summary>
public sealed class SetupObjectsFromForcedEntitySelectionsPresent : Component
{
    [Authored]
    private SceneObject[] items = [];

    private TauntSelectionStatus taunts = null!;

    /// <summary>Points at them.</summary>
    public void Event_CallOut() => taunts.CallOut();

    protected override void OnStarted() => taunts = Finder.FindOrThrow<TauntSelectionStatus>();

    protected override void OnFrame()
    {
        var isAnybodyForced = Finder.TryFind(out Selection? selection) && selection.CurrentChoice is IEntityListSelection choice
            && (isAnyLeft(choice) || !taunts.AllTauntAttackersBlocked);

        foreach (var item in items)
        {
            item.SetActive(isAnybodyForced);
        }
    }

    /// <summary>
    /// If A and B are forced and only A has been chosen, B makes this true. With nothing forced it
    /// is false, and the attackers alone decide.
    /// </summary>
    private static bool isAnyLeft(IEntityListSelection choice)
    {
        for (var i = 0; i < choice.ForcedSelections.Count; i++)
        {
            if (!choice.PreviousSelections.Contains(choice.ForcedSelections[i]))
            {
                return true;
            }
        }

        return false;
    }
}
