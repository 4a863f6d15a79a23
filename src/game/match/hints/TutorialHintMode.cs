/*
 * Holds two independent sets, mode names and entity IDs, which callers fill, empty and query.
 * Activations aren't counted: after two of the same name, a single deactivation ends the mode.
 */
using vrk.core.match;

namespace vantrel.match.hints;

/// <summary>Keeps what the tutorial points at: single entities, and whatever belongs to a named mode.</summary>
public sealed class TutorialHintMode : Component
{
    private readonly HashSet<string> activeModes = [];
    private readonly HashSet<EntityID> activeEntities = [];

    /// <summary>
    /// Add returns false for a name that is already there, which leaves the set as it was and only
    /// logs. Names are compared exactly, including case.
    /// </summary>
    public void ActivateMode(string mode) => warnUnless(activeModes.Add(mode), $"Tried to activate tutorial hint mode {mode}, but it is already active.");

    public void DeactivateMode(string mode) => warnUnless(activeModes.Remove(mode), $"Tried to deactivate tutorial hint mode {mode}, but it was not active.");

    public void ActivateEntity(EntityID entity) =>
        warnUnless(activeEntities.Add(entity), $"Tried to activate tutorial hint entity {entity}, but it is already active.");

    public void DeactivateEntity(EntityID entity) =>
        warnUnless(activeEntities.Remove(entity), $"Tried to deactivate tutorial hint entity {entity}, but it was not active.");

    public bool IsInMode(string mode) => activeModes.Contains(mode);

    public bool IsActiveEntity(EntityID entity) => activeEntities.Contains(entity);

    /// <summary>
    /// The set has already been changed, or not, when this runs, since the call on it is the first
    /// argument. It only reports and stops nobody.
    /// </summary>
    private static void warnUnless(bool hasChanged, string warning)
    {
        if (!hasChanged)
        {
            Log.Warning(warning);
        }
    }
}
